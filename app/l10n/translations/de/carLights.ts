/*
 * Holds the German texts for adding, placing, checking and removing the light controllers of a
 * car. Fixed texts are strings; those that need a name or a number are functions that build the
 * sentence from what the caller passes in. They address the user as "du", and a bare "er" stands
 * for "der Controller", so a new hint about a controller should stay masculine. The English import
 * is a type and vanishes at compile time, so this module loads no English text.
 */
import type { carLights as english } from '../../en/carLights';
import { pluralRules } from '../../plural';

/**
 * Built once when the module loads; countDevices uses it on each call.
 */
const plural = pluralRules('de');

/**
 * The English object sets the keys and the parameter types: an unknown key or a string in place of
 * a function doesn't compile. Partial lets a key be left out, so a missing translation raises no
 * type error.
 */
export const carLights: Partial<typeof english> = {
  addController: 'Controller hinzufügen',
  addAnotherController: 'Weiteren hinzufügen',
  adoptFromAnotherCar: 'Er gehört zu einem anderen Auto. Übernehmen?',
  areas: 'Bereiche',
  bindToCar: 'Mit Auto verbinden',
  ignoreRecommendation: 'Ignorieren',
  othersLoseTheirLeader:
    'Er führt dort die anderen Controller an: Jeder muss danach neu hinzugefügt werden.',
  // The colon keeps the place name out of the grammar. "Räder" is plural and "Mittelkonsole"
  // singular, and both fit without changing a verb or an article.
  placeIsSilent: (place) => `${place}: keine Antwort`,
  placeIsSilentHint: 'Vielleicht hat er keinen Strom oder ist zu weit weg.',
  carHasNoLamps: 'Dieses Auto hat noch keine Lampen',
  carHasNoLampsHint: 'Entferne es und füg seine Controller neu hinzu.',
  centralConsole: 'Mittelkonsole',
  chassis: 'Unterboden',
  chooseCar: 'In welchem Auto ist er?',
  chooseCarHint: 'Gemeint ist die Lampe, die weiß blinkt.',
  console: 'Konsole',
  // German needs two forms: 1 gives "1 Gerät", 3 gives "3 Geräte", and 0 takes the plural too, "0
  // Geräte".
  countDevices: (count) => plural(count, { one: '1 Gerät', other: `${count} Geräte` }),
  deviceInOperationDoNotExit: 'Das Gerät arbeitet noch, bitte verlass die Seite nicht!',
  doors: 'Türen',
  enterCarName: 'Gib dem Auto einen Namen',
  failedToSetupPassword: 'Passwort konnte nicht festgelegt werden',
  footwell: 'Fußraum',
  interiorLightsNotSupportedChassisOnly:
    'Innenleuchten lassen sich nicht hinzufügen, solange es nur Unterbodenlicht gibt. Entferne das Unterbodenlicht, füg die Innenleuchten (BRANTEL) hinzu und danach wieder das Unterbodenlicht (DORVIK).',
  joiningPlace: (place) => `Wird eingerichtet: ${place}`,
  // With lamp "Blinker links" and effect "Blinkt" the result is "Blinker links: Blinkt", so both
  // values must already be translated.
  lampDoes: ({ lamp, effect }) => `${lamp}: ${effect}`,
  leftFrontDoor: 'Tür vorne links',
  leftRearDoor: 'Tür hinten links',
  leftTurn: 'Blinker links',
  lightEffect: 'Lichteffekt',
  lightsFlash: 'Blinkt',
  lightsFlow: 'Läuft',
  lightsStay: 'Leuchtet',
  lightsStayOff: 'Aus',
  mainController: 'Haupt-Controller',
  masterShort: 'H',
  membersOfCar: 'Controller',
  newCar: 'Neues Auto',
  noWelcomeLights: 'Keins',
  outageChainReaction: 'Gemeinsam ausgehen',
  placeIsReady: (place) => `${place}: bereit`,
  placeIsTaken: (place) => `${place}: belegt`,
  placeNotJoined: (place) => `${place}: hat nicht geklappt`,
  placeNotJoinedHint: 'Bleib beim Auto und versuch es noch einmal. Es ist nichts verloren.',
  pleaseStayOnThisScreen: 'Bleib bitte auf dieser Seite',
  // The button label „Verlassen“ is written into the sentence and has to match the button the user
  // sees. In the same way recommendedAreaIgnore repeats the wording of ignoreRecommendation, so
  // change those two together.
  recommendedAreaExit: (areaName) =>
    `Tippe unten auf „Verlassen“, um zur Gerätesuche zurückzukehren, und verbinde das Gerät im Bereich „${areaName}“. (Damit nichts stört, trenn alle anderen Geräte vom Strom und lass nur das im Bereich „${areaName}“ an.)`,
  recommendedAreaIgnore:
    'Soll das jetzige Gerät der Haupt-Controller bleiben, tippe auf „Ignorieren“.',
  // Gives the advice itself; recommendedAreaExit explains how to follow it and
  // recommendedAreaIgnore how to keep the present device.
  recommendPrimaryControllerInArea: (areaName) =>
    `Am besten wird das Gerät im Bereich „${areaName}“ der Haupt-Controller.`,
  removeAccessoryFirst: (accessoryName) =>
    `Entferne bitte zuerst das Zubehör „${accessoryName}“ vom Gerät.`,
  removeAndResetDevice: 'Gerät entfernen und zurücksetzen.',
  removeController: 'Aus dem Auto entfernen',
  removing: 'Wird entfernt …',
  removingMasterResetsSubDevices:
    'Wenn du das Hauptgerät entfernst, werden alle Nebengeräte zurückgesetzt!',
  reversing: 'Rückwärts',
  rightFrontDoor: 'Tür vorne rechts',
  rightRearDoor: 'Tür hinten rechts',
  rightTurn: 'Blinker rechts',
  secondaryDevicesChainReactHint:
    'Verliert das Hauptgerät den Strom, gehen auch die Lichter der Nebengeräte aus.',
  selectArea: 'Bereich wählen',
  selectLampToCorrectColor: 'Wähl die Lampe, deren Farbe nicht stimmt',
  signalLights: 'Licht bei Signalen',
  signalLightsHint: 'Was die Lichter unter dem Auto bei einem Signal des Autos tun.',
  storageArea: 'Ablage',
  subdeviceConfigIncompleteConfirmExit:
    'Das Nebengerät ist noch nicht fertig eingerichtet. Trotzdem verlassen?',
  unableToAddSubdevice: 'Nebengerät konnte nicht hinzugefügt werden',
  unableToRemoveDevice: 'Gerät konnte nicht entfernt werden',
  welcomeLights: 'Begrüßungslicht',
  wheels: 'Räder',
  whereIsLamp: 'Welche Lampe blinkt weiß?',
  whereIsLampHint:
    'Wenn du nicht sicher bist, wo der Controller sitzt: Schau, wo im Auto die Streifen schnell weiß blinken, und wähle diesen Bereich in der Zeichnung unten.',
  whole: 'Alles',
  wirelessMic: 'Funkmikrofon',
  wirelessMicNeedsChassis: 'Füg zuerst den Controller des Unterbodens hinzu.',
};
