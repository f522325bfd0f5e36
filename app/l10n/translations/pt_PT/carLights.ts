/*
 * Gives the European Portuguese wording for lights in a car: the places they sit in, the car's
 * signals, and adding or removing controllers. Most entries are fixed strings; functions insert
 * the place being set up or the area the user should power next.
 */
import type { carLights as english } from '../../en/carLights';

/**
 * Some texts state an order the user has to follow: interior lights go in before the chassis
 * light, and removing the main device resets the secondary ones. Keep that order when rewording.
 */
export const carLights: Partial<typeof english> = {
  bindToCar: 'Associar ao carro',
  placeIsSilentHint: 'Pode estar sem energia ou demasiado longe.',
  carHasNoLampsHint: 'Remova-o e adicione novamente os controladores.',
  centralConsole: 'Consola central',
  chassis: 'Chassis',
  chassisAreaShort: 'Chassis',
  consoleAreaShort: 'Consola',
  consoleLamp: 'Luz da consola',
  enterCarName: 'Introduza o nome do carro',
  failedToSetupPassword: 'Não foi possível criar a palavra-passe',
  interiorLightsNotSupportedChassisOnly:
    'Não é possível adicionar as luzes interiores quando só existe a luz do chassis. Remova a luz do chassis, adicione a luz interior (BRANTEL) e depois a luz do chassis (DORVIK).',
  // The place stands after a colon, so its name needs no article or change of form.
  joiningPlace: (place) => `A configurar: ${place}`,
  leftFrontDoor: 'Porta da frente esquerda',
  leftRearDoor: 'Porta de trás esquerda',
  leftTurn: 'Pisca esquerdo',
  lightsFlash: 'A piscar',
  lightsFlow: 'A fluir',
  placeNotJoinedHint: 'Fique perto do carro e tente novamente. Nada se perdeu.',
  pleaseStayOnThisScreen: 'Não saia deste ecrã',
  // The area appears twice, first as the device to switch on and then as the only one to leave
  // powered. Both come from the same argument, so with "Consola" the two mentions can't differ.
  recommendedAreaExit: (areaName) =>
    `Toque em “Sair” para voltar à procura e ligue o dispositivo que está em “${areaName}”. (Para evitar interferências, corte a energia aos outros e deixe ligado só o de “${areaName}”.)`,
  removeAndResetDevice: 'Remover e repor o dispositivo.',
  removing: 'A remover…',
  removingMasterResetsSubDevices:
    'Ao remover o dispositivo principal, todos os secundários serão repostos. Tenha cuidado!',
  reversing: 'Marcha-atrás',
  rightFrontDoor: 'Porta da frente direita',
  rightRearDoor: 'Porta de trás direita',
  rightTurn: 'Pisca direito',
  selectLampToCorrectColor: 'Escolha a luz cuja cor quer corrigir',
  signalLightsHint: 'O que as luzes por baixo do carro fazem a cada sinal do carro.',
  wirelessMic: 'Microfone sem fios',
  wirelessMicNeedsChassis: 'Adicione primeiro o controlador do chassis.',
  deviceInOperationDoNotExit: 'O dispositivo está a trabalhar, não saia da página!',
};
