/*
 * Supplies the Polish wording for fitting lights to a car: choosing the car and the area, joining
 * controllers one by one, naming a main one and deciding what the lights do on signals. Short area
 * names and short effect names stand alone as labels, and small functions join such pieces to a
 * status with a colon. Only the device count needs the plural helper. The longer warnings explain
 * what removing or adopting a controller does to the others that depend on it.
 */
import type { carLights as english } from '../../en/carLights';
import { pluralRules } from '../../plural';

/**
 * Created once when the module loads; countDevices is its one user in this file.
 */
const plural = pluralRules('pl');

export const carLights: Partial<typeof english> = {
  addController: 'Dodaj sterownik',
  addAnotherController: 'Dodaj kolejny',
  adoptFromAnotherCar: 'Należy do innego samochodu. Przejąć go?',
  areas: 'Strefy',
  bindToCar: 'Przypisz do samochodu',
  ignoreRecommendation: 'Ignoruj',
  othersLoseTheirLeader:
    'Kieruje tam innymi sterownikami: potem każdy z nich trzeba będzie dodać od nowa.',
  // The status follows a colon, so one wording fits every place whatever its gender or number:
  // 'Koła: brak odpowiedzi' and 'Podwozie: brak odpowiedzi' are both correct.
  placeIsSilent: (place) => `${place}: brak odpowiedzi`,
  placeIsSilentHint: 'Może nie mieć zasilania albo być za daleko.',
  carHasNoLamps: 'Ten samochód nie ma jeszcze lamp',
  carHasNoLampsHint: 'Usuń go i dodaj jego sterowniki od nowa.',
  centralConsole: 'Konsola środkowa',
  chassis: 'Podwozie',
  chooseCar: 'W którym samochodzie jest?',
  chooseCarHint: 'Chodzi o lampę, która miga na biało.',
  console: 'Konsola',
  // The number is part of every form, the singular included, so the result can stand alone as a
  // label: '1 urządzenie', '4 urządzenia', '5 urządzeń', '22 urządzenia'.
  countDevices: (count) =>
    plural(count, {
      one: '1 urządzenie',
      few: `${count} urządzenia`,
      many: `${count} urządzeń`,
      other: `${count} urządzeń`,
    }),
  deviceInOperationDoNotExit: 'Urządzenie pracuje, nie opuszczaj tej strony!',
  doors: 'Drzwi',
  enterCarName: 'Wpisz nazwę samochodu',
  failedToSetupPassword: 'Nie udało się ustawić hasła',
  footwell: 'Przestrzeń na nogi',
  interiorLightsNotSupportedChassisOnly:
    'Nie można dodać świateł wnętrza, gdy jest tylko światło podwozia. Usuń światło podwozia, dodaj światła wnętrza (BRANTEL), a potem znowu światło podwozia (DORVIK).',
  joiningPlace: (place) => `Konfigurowanie: ${place}`,
  // Joins two labels that are already translated: lamp 'Podwozie' with effect 'Miga' reads
  // 'Podwozie: Miga'. Both have to be in Polish when they arrive, because nothing is looked up
  // here.
  lampDoes: ({ lamp, effect }) => `${lamp}: ${effect}`,
  leftFrontDoor: 'Lewe przednie drzwi',
  leftRearDoor: 'Lewe tylne drzwi',
  leftTurn: 'Skręt w lewo',
  lightEffect: 'Efekt świetlny',
  lightsFlash: 'Miga',
  lightsFlow: 'Płynie',
  lightsStay: 'Świeci',
  lightsStayOff: 'Wyłączone',
  mainController: 'Główny sterownik',
  masterShort: 'G',
  membersOfCar: 'Sterowniki',
  newCar: 'Nowy samochód',
  noWelcomeLights: 'Brak',
  outageChainReaction: 'Wspólne wyłączanie',
  // The next two entries share this pattern, so the three outcomes of joining a place line up when
  // shown together.
  placeIsReady: (place) => `${place}: gotowe`,
  placeIsTaken: (place) => `${place}: zajęte`,
  placeNotJoined: (place) => `${place}: nie udało się`,
  placeNotJoinedHint: 'Zostań przy samochodzie i spróbuj ponownie. Nic nie przepadło.',
  pleaseStayOnThisScreen: 'Zostań na tym ekranie',
  // The area appears twice, once as the place to connect and once as the one device to leave
  // powered. The text quotes the button „Wyjdź” literally, so it must change together with that
  // button's label.
  recommendedAreaExit: (areaName) =>
    `Stuknij „Wyjdź”, aby wrócić do wyszukiwania, i połącz urządzenie w strefie „${areaName}”. (Aby nic nie zakłócało, odłącz zasilanie pozostałych urządzeń i zostaw włączone tylko to w strefie „${areaName}”.)`,
  recommendedAreaIgnore: 'Aby głównym sterownikiem pozostało obecne urządzenie, wybierz „Ignoruj”.',
  // Names the better area for the main controller. The two ways to answer are explained by
  // recommendedAreaExit and recommendedAreaIgnore, and the latter quotes the word used by
  // ignoreRecommendation.
  recommendPrimaryControllerInArea: (areaName) =>
    `Najlepiej, aby głównym sterownikiem było urządzenie w strefie „${areaName}”.`,
  // The word 'akcesorium' carries the grammar, so the quoted name can stay in its basic form.
  removeAccessoryFirst: (accessoryName) =>
    `Najpierw odłącz od urządzenia akcesorium „${accessoryName}”.`,
  removeAndResetDevice: 'Usuń i zresetuj urządzenie.',
  removeController: 'Usuń z samochodu',
  removing: 'Usuwanie…',
  removingMasterResetsSubDevices:
    'Usunięcie głównego urządzenia zresetuje wszystkie urządzenia podrzędne!',
  reversing: 'Cofanie',
  rightFrontDoor: 'Prawe przednie drzwi',
  rightRearDoor: 'Prawe tylne drzwi',
  rightTurn: 'Skręt w prawo',
  secondaryDevicesChainReactHint:
    'Gdy główne urządzenie straci zasilanie, zgasną też światła urządzeń podrzędnych.',
  selectArea: 'Wybierz strefę',
  selectLampToCorrectColor: 'Wybierz lampę, której kolor się nie zgadza',
  signalLights: 'Światła przy sygnałach',
  signalLightsHint: 'Co robią światła pod samochodem, gdy samochód daje sygnał.',
  storageArea: 'Schowek',
  subdeviceConfigIncompleteConfirmExit:
    'Konfiguracja urządzenia podrzędnego nie jest zakończona. Na pewno wyjść?',
  unableToAddSubdevice: 'Nie udało się dodać urządzenia podrzędnego',
  unableToRemoveDevice: 'Nie udało się usunąć urządzenia',
  welcomeLights: 'Światła powitalne',
  wheels: 'Koła',
  whereIsLamp: 'Która lampa miga na biało?',
  whereIsLampHint:
    'Jeśli nie masz pewności, gdzie jest sterownik, sprawdź, w której części auta taśmy szybko migają na biało. Wybierz ten obszar na rysunku poniżej.',
  whole: 'Całość',
  wirelessMic: 'Mikrofon bezprzewodowy',
  wirelessMicNeedsChassis: 'Najpierw dodaj sterownik podwozia.',
};
