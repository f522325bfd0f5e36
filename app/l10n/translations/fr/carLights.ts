/*
 * French wording for fitting lights to a car: choosing the car and the area, joining controllers,
 * picking a main one, and setting welcome and signal lights. Area names are plain strings, while
 * the functions take a place, lamp or area name and build a status or instruction from it. Some
 * instructions quote button labels, so those words have to stay in step with the buttons. The
 * device count uses French plural rules built once when the module loads.
 */
import type { carLights as english } from '../../en/carLights';
import { pluralRules } from '../../plural';

const plural = pluralRules('fr');

/**
 * Entries may be left out under Partial, but those present must fit the English table: a plain
 * string can't replace a function, nor a function a string.
 */
export const carLights: Partial<typeof english> = {
  addController: 'Ajouter un contrôleur',
  addAnotherController: 'En ajouter un autre',
  adoptFromAnotherCar: 'Il appartient à une autre voiture. Le reprendre ?',
  areas: 'Zones',
  bindToCar: 'Associer à la voiture',
  ignoreRecommendation: 'Ignorer',
  othersLoseTheirLeader:
    'Il dirige les autres contrôleurs de cette voiture : il faudra ensuite ajouter chacun à nouveau.',
  // The place stands before a colon instead of being the subject of a sentence, so no word has to
  // agree with it. "Portes : pas de réponse" and "Plancher : pas de réponse" both work.
  placeIsSilent: (place) => `${place} : pas de réponse`,
  placeIsSilentHint: 'Il n’est peut-être pas alimenté, ou trop loin.',
  carHasNoLamps: 'Cette voiture n’a pas encore de lampes',
  carHasNoLampsHint: 'Retirez-la, puis ajoutez de nouveau ses contrôleurs.',
  centralConsole: 'Console centrale',
  chassis: 'Châssis',
  chooseCar: 'Dans quelle voiture est-il ?',
  chooseCarHint: 'Il s’agit de la lampe qui clignote en blanc.',
  console: 'Console',
  // The number is inserted in both forms, so the singular also reads properly for 0, which French
  // treats as singular: "0 appareil", "1 appareil", "2 appareils".
  countDevices: (count) => plural(count, { one: `${count} appareil`, other: `${count} appareils` }),
  deviceInOperationDoNotExit: 'L’appareil est en cours d’opération, ne quittez pas la page !',
  doors: 'Portes',
  enterCarName: 'Donnez un nom à la voiture',
  failedToSetupPassword: 'Impossible de définir le mot de passe',
  footwell: 'Plancher',
  interiorLightsNotSupportedChassisOnly:
    'Impossible d’ajouter l’éclairage intérieur quand seul celui du châssis est là. Retirez l’éclairage du châssis, ajoutez l’éclairage intérieur (BRANTEL), puis de nouveau celui du châssis (DORVIK).',
  joiningPlace: (place) => `Configuration : ${place}`,
  // Takes one object with named fields, so a caller can't swap the two texts by position. Lamp
  // "Roues" with effect "Fixe" gives "Roues : Fixe".
  lampDoes: ({ lamp, effect }) => `${lamp} : ${effect}`,
  leftFrontDoor: 'Porte avant gauche',
  leftRearDoor: 'Porte arrière gauche',
  leftTurn: 'Clignotant gauche',
  lightEffect: 'Effet lumineux',
  lightsFlash: 'Clignotement',
  lightsFlow: 'Défilement',
  lightsStay: 'Fixe',
  lightsStayOff: 'Éteint',
  mainController: 'Contrôleur principal',
  masterShort: 'P',
  membersOfCar: 'Contrôleurs',
  newCar: 'Nouvelle voiture',
  noWelcomeLights: 'Aucun',
  outageChainReaction: 'Extinction en chaîne',
  // This status and the two after it are possible results for one place. They share the form with
  // a colon, which lets "prêt" and "occupé" stay unchanged after a feminine or plural name such as
  // "Portes".
  placeIsReady: (place) => `${place} : prêt`,
  placeIsTaken: (place) => `${place} : occupé`,
  placeNotJoined: (place) => `${place} : cela n’a pas marché`,
  placeNotJoinedHint: 'Restez près de la voiture et réessayez. Rien n’est perdu.',
  pleaseStayOnThisScreen: 'Restez sur cet écran',
  // areaName appears twice, first as the device to connect and then as the one to leave powered. «
  // Quitter » is written out here, so it must match the button that leaves the page.
  recommendedAreaExit: (areaName) =>
    `Touchez « Quitter » pour revenir à la recherche, puis connectez l’appareil installé dans « ${areaName} ». (Pour éviter les interférences, coupez l’alimentation des autres et ne laissez allumé que celui de « ${areaName} ».)`,
  recommendedAreaIgnore:
    'Pour garder l’appareil actuel comme contrôleur principal, touchez « Ignorer ».',
  // The advice has two answers in this table: recommendedAreaExit to switch to the suggested
  // device, and recommendedAreaIgnore to keep the current one. The latter quotes « Ignorer », the
  // text of ignoreRecommendation, so change those two together.
  recommendPrimaryControllerInArea: (areaName) =>
    `Pour un meilleur résultat, faites de l’appareil installé dans « ${areaName} » le contrôleur principal.`,
  // The accessory's name is set in quotation marks after a fixed noun, which keeps the article and
  // grammar independent of the name.
  removeAccessoryFirst: (accessoryName) =>
    `Retirez d’abord l’accessoire « ${accessoryName} » de l’appareil.`,
  removeAndResetDevice: 'Retirer et réinitialiser l’appareil.',
  removeController: 'Retirer de la voiture',
  removing: 'Retrait…',
  removingMasterResetsSubDevices:
    'Retirer l’appareil principal réinitialise tous les appareils secondaires !',
  reversing: 'Marche arrière',
  rightFrontDoor: 'Porte avant droite',
  rightRearDoor: 'Porte arrière droite',
  rightTurn: 'Clignotant droit',
  secondaryDevicesChainReactHint:
    'Quand l’appareil principal n’est plus alimenté, les lumières des autres s’éteignent aussi.',
  selectArea: 'Choisir la zone',
  selectLampToCorrectColor: 'Choisissez la lampe dont la couleur est à corriger',
  signalLights: 'Lumières des signaux',
  signalLightsHint: 'Ce que font les lumières sous la voiture à un signal de celle-ci.',
  storageArea: 'Rangement',
  subdeviceConfigIncompleteConfirmExit:
    'La configuration de l’appareil secondaire n’est pas terminée. Quitter quand même ?',
  unableToAddSubdevice: 'Impossible d’ajouter l’appareil secondaire',
  unableToRemoveDevice: 'Impossible de retirer l’appareil',
  welcomeLights: 'Lumières d’accueil',
  wheels: 'Roues',
  whereIsLamp: 'Quelle lampe clignote en blanc ?',
  whereIsLampHint:
    'Si vous ne savez pas où se trouve le contrôleur, regardez où les rubans clignotent vite en blanc dans la voiture. Choisissez cette zone sur le dessin ci-dessous.',
  whole: 'Ensemble',
  wirelessMic: 'Micro sans fil',
  wirelessMicNeedsChassis: 'Ajoutez d’abord le contrôleur du châssis.',
};
