/*
 * Supplies the Russian texts for lighting a car with several controllers: choosing the car and the
 * place of each controller, handling the main one and those under it, and saying what the lamps do
 * at the car's signals. Functions fill in names of places, lamps and accessories, and one entry
 * counts devices through the plural chooser. Inserted places sit beside a colon or inside
 * guillemets, so they can be used in the base form in which this catalogue lists them, such as
 * «Днище».
 */
import type { carLights as english } from '../../en/carLights';
import { pluralRules } from '../../plural';

/**
 * Used by countDevices alone; the other functions here insert names, not numbers.
 */
const plural = pluralRules('ru');

export const carLights: Partial<typeof english> = {
  addController: 'Добавить контроллер',
  addAnotherController: 'Добавить ещё',
  adoptFromAnotherCar: 'Он принадлежит другой машине. Забрать?',
  areas: 'Места',
  bindToCar: 'Привязать к машине',
  ignoreRecommendation: 'Пропустить',
  othersLoseTheirLeader:
    'Он управляет там остальными контроллерами: потом каждый придётся добавить заново.',
  // With the place first and its state after a colon, nothing has to agree in gender or number:
  // «Двери: нет ответа» reads as well as «Днище: нет ответа».
  placeIsSilent: (place) => `${place}: нет ответа`,
  placeIsSilentHint: 'Возможно, нет питания или слишком далеко.',
  carHasNoLamps: 'В этой машине пока нет ламп',
  carHasNoLampsHint: 'Удалите её и добавьте её контроллеры заново.',
  centralConsole: 'Центральная консоль',
  chassis: 'Днище',
  chooseCar: 'В какой он машине?',
  chooseCarHint: 'Речь о лампе, которая мигает белым.',
  console: 'Консоль',
  // The number is printed in each form and only the noun varies: 1 and 21 give «устройство», 3
  // gives «устройства», 5 and 11 give «устройств». The other form has the same wording as few,
  // because a fraction such as 1.5 also takes the genitive singular.
  countDevices: (count) =>
    plural(count, {
      one: `${count} устройство`,
      few: `${count} устройства`,
      many: `${count} устройств`,
      other: `${count} устройства`,
    }),
  deviceInOperationDoNotExit: 'Устройство работает, не закрывайте страницу!',
  doors: 'Двери',
  enterCarName: 'Назовите машину',
  failedToSetupPassword: 'Не удалось задать пароль',
  footwell: 'Зона ног',
  interiorLightsNotSupportedChassisOnly:
    'Пока есть только подсветка днища, свет в салон добавить нельзя. Удалите подсветку днища, добавьте свет в салон (BRANTEL), а потом снова подсветку днища (DORVIK).',
  // Here the place comes last, as the message is about work in progress; placeIsReady and
  // placeNotJoined put it first and report the outcome.
  joiningPlace: (place) => `Настройка: ${place}`,
  // Nothing is looked up here, so both parts must arrive translated: lamp «Днище» with effect
  // «Бегущий свет» gives «Днище: Бегущий свет».
  lampDoes: ({ lamp, effect }) => `${lamp}: ${effect}`,
  leftFrontDoor: 'Передняя левая дверь',
  leftRearDoor: 'Задняя левая дверь',
  leftTurn: 'Поворот налево',
  lightEffect: 'Световой эффект',
  lightsFlash: 'Мигание',
  lightsFlow: 'Бегущий свет',
  lightsStay: 'Ровный свет',
  lightsStayOff: 'Выкл.',
  mainController: 'Главный контроллер',
  masterShort: 'Г',
  membersOfCar: 'Контроллеры',
  newCar: 'Новая машина',
  noWelcomeLights: 'Нет',
  outageChainReaction: 'Гаснуть вместе',
  placeIsReady: (place) => `${place}: готово`,
  // The neuter «занято» stands on its own after the colon, so it fits a plural place such as
  // «Колёса» too.
  placeIsTaken: (place) => `${place}: занято`,
  placeNotJoined: (place) => `${place}: не получилось`,
  placeNotJoinedHint: 'Оставайтесь у машины и попробуйте ещё раз. Ничего не потеряно.',
  pleaseStayOnThisScreen: 'Не закрывайте эту страницу',
  // The area is put in twice, first for the device to connect and then for the only one to leave
  // powered. The caption «Выйти» is written into the sentence, so it has to stay in step with the
  // button that the user is meant to press.
  recommendedAreaExit: (areaName) =>
    `Нажмите «Выйти», чтобы вернуться к поиску, и подключите устройство, которое стоит здесь: «${areaName}». (Чтобы не было помех, обесточьте остальные устройства и оставьте включённым только это: «${areaName}».)`,
  recommendedAreaIgnore: 'Чтобы главным осталось текущее устройство, выберите «Пропустить».',
  // Ending on «здесь» and a colon avoids a preposition before the area, which would need another
  // case for each place.
  recommendPrimaryControllerInArea: (areaName) =>
    `Лучше всего сделать главным контроллер, который стоит здесь: «${areaName}».`,
  // The noun «аксессуар» carries the case, so the quoted name can stay undeclined.
  removeAccessoryFirst: (accessoryName) =>
    `Сначала удалите из устройства аксессуар «${accessoryName}».`,
  removeAndResetDevice: 'Удалить и сбросить устройство.',
  removeController: 'Удалить из машины',
  removing: 'Удаление…',
  removingMasterResetsSubDevices:
    'Если удалить главное устройство, все подчинённые будут сброшены!',
  reversing: 'Задний ход',
  rightFrontDoor: 'Передняя правая дверь',
  rightRearDoor: 'Задняя правая дверь',
  rightTurn: 'Поворот направо',
  secondaryDevicesChainReactHint:
    'Когда главное устройство теряет питание, гаснет и свет подчинённых.',
  selectArea: 'Выберите место',
  selectLampToCorrectColor: 'Выберите лампу, цвет которой нужно исправить',
  signalLights: 'Свет при сигналах',
  signalLightsHint: 'Что делает подсветка днища при сигналах машины.',
  storageArea: 'Отсек',
  subdeviceConfigIncompleteConfirmExit:
    'Настройка подчинённого устройства не закончена. Всё равно выйти?',
  unableToAddSubdevice: 'Не удалось добавить подчинённое устройство',
  unableToRemoveDevice: 'Не удалось удалить устройство',
  welcomeLights: 'Приветственный свет',
  wheels: 'Колёса',
  whereIsLamp: 'Какая лампа мигает белым?',
  whereIsLampHint:
    'Если вы не уверены, где стоит контроллер, посмотрите, в какой части машины ленты быстро мигают белым. Выберите это место на схеме ниже.',
  whole: 'Всё',
  wirelessMic: 'Беспроводной микрофон',
  wirelessMicNeedsChassis: 'Сначала добавьте контроллер днища.',
};
