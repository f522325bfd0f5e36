/*
 * Supplies the Italian texts for fitting controllers into a car: choosing the car and area, naming
 * places, setting effects for signals and removing controllers. Several texts state an order the
 * user must follow: interior lights before chassis lights, the chassis controller before the
 * wireless microphone, and an accessory's removal before its device's. Functions combine a place,
 * lamp or area with a message, and the plural helper handles the device count.
 */
import type { carLights as english } from '../../en/carLights';
import { pluralRules } from '../../plural';

/**
 * Created at module load and shared by the calls below; it keeps the choice between singular and
 * plural out of the individual texts.
 */
const plural = pluralRules('it');

/**
 * Both chooseCarHint and whereIsLampHint ask the user to look for a light flashing white, so they
 * hold true just while the controller being placed is flashing in that colour. A change to that
 * signal has to be carried into both texts.
 */
export const carLights: Partial<typeof english> = {
  addController: 'Aggiungi un controller',
  addAnotherController: 'Aggiungine un altro',
  adoptFromAnotherCar: 'Appartiene a un’altra auto. Vuoi prenderlo?',
  areas: 'Zone',
  bindToCar: 'Associa all’auto',
  ignoreRecommendation: 'Ignora',
  othersLoseTheirLeader:
    'Guida gli altri controller di quell’auto: dopo andranno aggiunti tutti di nuovo.',
  // The place stands before a colon rather than inside the sentence, so a singular or plural name
  // such as "Console" or "Portiere" fits without an article or agreement.
  placeIsSilent: (place) => `${place}: nessuna risposta`,
  placeIsSilentHint: 'Forse non è alimentato o è troppo lontano.',
  carHasNoLamps: 'Questa auto non ha ancora luci',
  carHasNoLampsHint: 'Rimuovila e aggiungi di nuovo i suoi controller.',
  centralConsole: 'Console centrale',
  chassis: 'Sottoscocca',
  chooseCar: 'In quale auto si trova?',
  chooseCarHint: 'È la luce che lampeggia in bianco.',
  console: 'Console',
  // Both forms include the number: 1 gives "1 dispositivo" and 4 gives "4 dispositivi". Callers
  // should not put the count in front again.
  countDevices: (count) => plural(count, { one: '1 dispositivo', other: `${count} dispositivi` }),
  deviceInOperationDoNotExit: 'Il dispositivo è in funzione, non uscire dalla pagina!',
  doors: 'Portiere',
  enterCarName: 'Dai un nome all’auto',
  failedToSetupPassword: 'Impossibile impostare la password',
  footwell: 'Vano piedi',
  interiorLightsNotSupportedChassisOnly:
    'Non puoi aggiungere le luci interne se ci sono solo quelle del sottoscocca. Rimuovi le luci del sottoscocca, aggiungi quelle interne (BRANTEL) e poi di nuovo quelle del sottoscocca (DORVIK).',
  // Here the place follows the colon, because the text names the work in progress; the results for
  // a place put it first.
  joiningPlace: (place) => `Configurazione: ${place}`,
  // Joins a lamp to what it does. With lamp "Ruote" and effect "Lampeggia" the result is "Ruote:
  // Lampeggia". The named fields keep the two texts from being swapped by position.
  lampDoes: ({ lamp, effect }) => `${lamp}: ${effect}`,
  leftFrontDoor: 'Portiera anteriore sinistra',
  leftRearDoor: 'Portiera posteriore sinistra',
  leftTurn: 'Freccia sinistra',
  lightEffect: 'Effetto luce',
  lightsFlash: 'Lampeggia',
  lightsFlow: 'Scorre',
  lightsStay: 'Fissa',
  lightsStayOff: 'Spenta',
  mainController: 'Controller principale',
  masterShort: 'P',
  membersOfCar: 'Controller',
  newCar: 'Nuova auto',
  noWelcomeLights: 'Nessuna',
  outageChainReaction: 'Spegnimento a catena',
  // One of several outcomes for a place, next to placeIsTaken, placeNotJoined and placeIsSilent.
  // They share the same "place: result" shape, so they line up when shown for different places.
  placeIsReady: (place) => `${place}: pronto`,
  placeIsTaken: (place) => `${place}: occupato`,
  // Says that joining failed, whereas placeIsSilent says there was no answer; each has its own
  // hint, so heading and hint should be chosen together.
  placeNotJoined: (place) => `${place}: non ha funzionato`,
  placeNotJoinedHint: 'Resta vicino all’auto e riprova. Nulla è andato perso.',
  pleaseStayOnThisScreen: 'Resta su questa schermata',
  // Describes what happens if the user follows the advice from recommendPrimaryControllerInArea:
  // leave, then connect the device in that area. The area appears twice, the second time to say
  // which device must stay powered while the others are switched off. The quoted word "Esci" has
  // to match the label of the button it refers to.
  recommendedAreaExit: (areaName) =>
    `Tocca “Esci” per tornare alla ricerca e collega il dispositivo installato in “${areaName}”. (Per evitare interferenze, togli la corrente agli altri e lascia acceso solo quello in “${areaName}”.)`,
  recommendedAreaIgnore:
    'Per mantenere il dispositivo attuale come controller principale, scegli “Ignora”.',
  // Gives the recommendation itself; recommendedAreaExit and recommendedAreaIgnore then explain
  // the two choices, and the latter quotes the label held in ignoreRecommendation.
  recommendPrimaryControllerInArea: (areaName) =>
    `Per un risultato migliore, usa come controller principale il dispositivo installato in “${areaName}”.`,
  // Names the accessory that blocks the removal, so the user knows what to take off before trying
  // the device again.
  removeAccessoryFirst: (accessoryName) =>
    `Prima rimuovi l’accessorio “${accessoryName}” dal dispositivo.`,
  removeAndResetDevice: 'Rimuovi e ripristina il dispositivo.',
  removeController: 'Rimuovi dall’auto',
  removing: 'Rimozione…',
  removingMasterResetsSubDevices:
    'Se rimuovi il dispositivo principale, tutti quelli secondari vengono ripristinati!',
  reversing: 'Retromarcia',
  rightFrontDoor: 'Portiera anteriore destra',
  rightRearDoor: 'Portiera posteriore destra',
  rightTurn: 'Freccia destra',
  secondaryDevicesChainReactHint:
    'Se il dispositivo principale resta senza corrente, si spengono anche le luci degli altri.',
  selectArea: 'Scegli la zona',
  selectLampToCorrectColor: 'Scegli la luce di cui correggere il colore',
  signalLights: 'Luci ai segnali',
  signalLightsHint: 'Che cosa fanno le luci sotto l’auto a un suo segnale.',
  storageArea: 'Vano portaoggetti',
  subdeviceConfigIncompleteConfirmExit:
    'La configurazione del dispositivo secondario non è completa. Uscire comunque?',
  unableToAddSubdevice: 'Impossibile aggiungere il dispositivo secondario',
  unableToRemoveDevice: 'Impossibile rimuovere il dispositivo',
  welcomeLights: 'Luci di benvenuto',
  wheels: 'Ruote',
  whereIsLamp: 'Quale luce lampeggia in bianco?',
  whereIsLampHint:
    'Se non sai dove si trova il controller, guarda in quale zona dell’auto le strisce lampeggiano veloci in bianco. Scegli quella zona nel disegno qui sotto.',
  whole: 'Tutto',
  wirelessMic: 'Microfono wireless',
  wirelessMicNeedsChassis: 'Prima aggiungi il controller del sottoscocca.',
};
