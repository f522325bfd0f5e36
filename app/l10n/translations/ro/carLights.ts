/*
 * Romanian texts for fitting a car with light controllers: choosing the car, placing each
 * controller in an area, and setting what the lights do at the car's signals. Place, area and
 * accessory names come from the caller and are set into the sentence unchanged. Short status lines
 * put the place before a colon, and longer advice puts the area in quotes, so neither has to bend
 * the name to Romanian grammar.
 */
import type { carLights as english } from '../../en/carLights';
import { pluralRules } from '../../plural';

/**
 * Serves countDevices, the one text here whose wording depends on a number.
 */
const plural = pluralRules('ro');

export const carLights: Partial<typeof english> = {
  addController: 'Adaugă un controler',
  addAnotherController: 'Adaugă altul',
  adoptFromAnotherCar: 'Este din altă mașină. Îl muți aici?',
  areas: 'Zone',
  bindToCar: 'Asociază cu mașina',
  ignoreRecommendation: 'Ignoră',
  othersLoseTheirLeader:
    'Conduce celelalte controlere de acolo: după aceea, fiecare trebuie adăugat din nou.',
  // The colon keeps the place out of the sentence, so a plural such as "Uși" needs no matching
  // verb: "Uși: nu răspunde".
  placeIsSilent: (place) => `${place}: nu răspunde`,
  placeIsSilentHint: 'Poate nu are curent sau este prea departe.',
  carHasNoLamps: 'Această mașină nu are încă lumini',
  carHasNoLampsHint: 'Elimin-o și adaugă-i din nou controlerele.',
  centralConsole: 'Consolă centrală',
  chassis: 'Șasiu',
  chooseCar: 'În ce mașină este?',
  chooseCarHint: 'Este vorba de lumina care clipește alb.',
  console: 'Consolă',
  // All three strings are built before plural picks one, which is harmless as they only format the
  // number. The results run "1 dispozitiv", "5 dispozitive" and "25 de dispozitive".
  countDevices: (count) =>
    plural(count, {
      one: '1 dispozitiv',
      few: `${count} dispozitive`,
      other: `${count} de dispozitive`,
    }),
  deviceInOperationDoNotExit: 'Dispozitivul lucrează, te rugăm să nu părăsești pagina!',
  doors: 'Uși',
  enterCarName: 'Scrie numele mașinii',
  failedToSetupPassword: 'Parola nu a putut fi creată',
  footwell: 'Podea',
  interiorLightsNotSupportedChassisOnly:
    'Luminile interioare nu pot fi adăugate când există doar lumina șasiului. Elimină lumina șasiului, adaugă lumina interioară (BRANTEL), apoi lumina șasiului (DORVIK).',
  // Here the place comes last, unlike the ready, taken and silent lines, which begin with it.
  joiningPlace: (place) => `Se configurează: ${place}`,
  // Joins two finished texts: a lamp "Semnal stânga" with the effect "Clipește" reads "Semnal
  // stânga: Clipește". The object argument keeps the two from being swapped.
  lampDoes: ({ lamp, effect }) => `${lamp}: ${effect}`,
  leftFrontDoor: 'Ușa stânga față',
  leftRearDoor: 'Ușa stânga spate',
  leftTurn: 'Semnal stânga',
  lightEffect: 'Efect de lumină',
  lightsFlash: 'Clipește',
  lightsFlow: 'Curge',
  lightsStay: 'Aprinsă',
  lightsStayOff: 'Stinsă',
  mainController: 'Controler principal',
  masterShort: 'P',
  membersOfCar: 'Controlere',
  newCar: 'Mașină nouă',
  noWelcomeLights: 'Niciuna',
  outageChainReaction: 'Stingere în lanț',
  // Shares its pattern with placeIsTaken and placeNotJoined, so a list of places showing mixed
  // results lines up.
  placeIsReady: (place) => `${place}: gata`,
  placeIsTaken: (place) => `${place}: ocupat`,
  placeNotJoined: (place) => `${place}: nu a mers`,
  placeNotJoinedHint: 'Rămâi lângă mașină și încearcă din nou. Nu s-a pierdut nimic.',
  pleaseStayOnThisScreen: 'Rămâi pe acest ecran',
  // Inserts the area twice, first as the place to connect and then as the one device to leave
  // powered. „Ieși” is fixed text, so it must stay the same word as the button it refers to. In
  // the same way „Ignoră” in recommendedAreaIgnore repeats the value of ignoreRecommendation;
  // change those two together.
  recommendedAreaExit: (areaName) =>
    `Atinge „Ieși” pentru a reveni la căutare și conectează dispozitivul din „${areaName}”. (Ca să nu existe interferențe, scoate celelalte dispozitive de sub tensiune și lasă pornit doar pe cel din „${areaName}”.)`,
  recommendedAreaIgnore:
    'Pentru ca dispozitivul actual să rămână controlerul principal, alege „Ignoră”.',
  recommendPrimaryControllerInArea: (areaName) =>
    `Pentru cele mai bune rezultate, recomandăm ca dispozitivul din „${areaName}” să fie controlerul principal.`,
  // The Romanian quotes „ and ” mark where the accessory's name begins and ends.
  removeAccessoryFirst: (accessoryName) =>
    `Elimină întâi accesoriul „${accessoryName}” din dispozitiv.`,
  removeAndResetDevice: 'Elimină și resetează dispozitivul.',
  removeController: 'Elimină din mașină',
  removing: 'Se elimină…',
  removingMasterResetsSubDevices:
    'Dacă elimini dispozitivul principal, toate cele secundare se resetează. Ai grijă!',
  reversing: 'Marșarier',
  rightFrontDoor: 'Ușa dreapta față',
  rightRearDoor: 'Ușa dreapta spate',
  rightTurn: 'Semnal dreapta',
  secondaryDevicesChainReactHint:
    'Dispozitivele secundare își sting luminile când cel principal rămâne fără curent.',
  selectArea: 'Alege zona',
  selectLampToCorrectColor: 'Alege lumina a cărei culoare vrei să o corectezi',
  signalLights: 'Lumini la semnale',
  signalLightsHint: 'Ce fac luminile de sub mașină la un semnal al mașinii.',
  storageArea: 'Torpedou',
  subdeviceConfigIncompleteConfirmExit:
    'Configurarea dispozitivului secundar nu s-a încheiat. Sigur vrei să ieși?',
  unableToAddSubdevice: 'Dispozitivul secundar nu a putut fi adăugat',
  unableToRemoveDevice: 'Dispozitivul nu a putut fi eliminat',
  welcomeLights: 'Lumini de întâmpinare',
  wheels: 'Roți',
  whereIsLamp: 'Ce lumină clipește alb?',
  whereIsLampHint:
    'Dacă nu știi sigur unde este controlerul, uită-te în ce zonă a mașinii benzile clipesc rapid în alb. Alege acea zonă în desenul de mai jos.',
  whole: 'Tot',
  wirelessMic: 'Microfon wireless',
  wirelessMicNeedsChassis: 'Adaugă întâi controlerul șasiului.',
};
