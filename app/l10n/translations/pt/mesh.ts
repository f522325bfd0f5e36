/*
 * Gives the Portuguese wording for Mesh lights: pairing them, reading the indicator, and assigning
 * them to the zones of a remote control. The pairing notes are one string with line breaks, and
 * functions insert light names, step numbers and zones.
 */
import type { mesh as english } from '../../en/mesh';

/**
 * The notes in oneTouchProvisioningNotes carry model series, firmware versions and the 90 second
 * limit as plain text, so they don't follow a change in the code.
 */
export const mesh: Partial<typeof english> = {
  indicatorBreathingProvisioning: 'Indicador pulsando: pareamento em andamento',
  indicatorFlashesRapidlyAbnormal: 'Se o indicador piscar rápido, algo deu errado no pareamento',
  indicatorOffProvisioningCompleted: 'Indicador apagado: pareamento concluído',
  longPressProvisioningButton: 'Segure o botão “Provisioning” para iniciar o pareamento',
  meshKeysLost:
    'As chaves das suas luzes Mesh não podem mais ser lidas. Restaure uma cópia da pasta de dados do app, ou redefina as luzes e adicione-as de novo.',
  oneTouchProvisioningNotes:
    '1. O pareamento com um toque exige o firmware V2.3 ou mais recente na série QMSAK e V2.4 ou mais recente na série QMSBK;\n2. O pareamento termina sozinho após 90 segundos. Se ainda houver dispositivos por perto sem parear, segure o botão de novo para continuar;\n3. Durante o pareamento, não é possível controlar outros dispositivos. Pressione o botão de novo para terminar.',
  oneTouchProvisioningZoneRemote: 'Pareamento com um toque e controle por zonas',
  openRemoteControl: 'Abrir o controle remoto',
  provisioningGuide: 'Guia de pareamento',
  rebind: 'Trocar',
  remoteForgetsLight: 'Escolha-a de novo para o controle remoto',
  // Explains the title above it: after joining again, the light no longer reacts to a zone button
  // that used to switch it on, so it has to be chosen anew.
  remoteForgetsLightHint: (name) =>
    `${name} entrou de novo na rede Mesh. Se antes um botão de zona a ligava, agora não liga mais.`,
  selectDeviceOrGroup: 'Escolha um dispositivo ou um grupo',
  // The number is shown as passed, so steps have to be counted from 1 by the caller.
  stepNumber: (step) => `Passo ${step}`,
  unbind: 'Desvincular',
  // A light that gave no answer may still belong to the Mesh network, hence the request to reset
  // it before someone else uses it.
  notToldToLeaveMesh: (names) =>
    `Sem resposta de ${names}. Redefina a luz antes que outra pessoa a use.`,
  goodToKnow: 'Bom saber',
  noMeshLights: 'Nenhuma luz na sua rede Mesh',
  noMeshLightsHint: 'Adicione uma primeiro, e uma zona do controle remoto poderá ligá-la.',
  zoneIsFree: 'Livre',
  // Takes the target as finished text: zone 2 with the wording of zoneIsFree reads "Zona 2:
  // Livre".
  zoneOf: ({ zone, target }) => `Zona ${zone}: ${target}`,
  zoneTargetUnknown: 'Não está entre as suas luzes',
  zoneButtons: 'Botões de zona',
};
