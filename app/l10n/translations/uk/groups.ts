/*
 * Supplies the Ukrainian texts for creating, changing and deleting groups of lights. Texts with a
 * counted noun go through the plural helper, while others set the number at the end or after a
 * colon, where no noun has to agree with it. The leading spaces in singleOption are part of the
 * text, so trimming it changes the result.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

/**
 * One picker serves both counted texts below, which must each offer the forms it can choose.
 */
const plural = pluralRules('uk');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Виберіть щонайменше ${fewest}`,
  // No noun follows the numbers, so no plural form is needed: fewest 2 and most 8 give "Виберіть
  // від 2 до 8".
  chooseBetween: ({ fewest, most }) => `Виберіть від ${fewest} до ${most}`,
  chooseDevicesOf: (modelName) => `Виберіть пристрої ${modelName}`,
  // The names are inserted as they come, so the caller decides how several are separated.
  couldNotJoin: (names) =>
    `Немає зв’язку, тому не додано: ${names}. Додайте їх, коли вони з’являться.`,
  createAgain: 'Створити знову',
  // Groups are feminine and in the accusative here: 1 gives "1 вибрану групу", 2 gives "2 вибрані
  // групи" and 5 gives "5 вибраних груп".
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: `Видалити ${count} вибрану групу?`,
      few: `Видалити ${count} вибрані групи?`,
      many: `Видалити ${count} вибраних груп?`,
      other: `Видалити ${count} вибраних груп?`,
    }),
  // Only the noun varies: 21 gives "21 пристрій", 4 gives "4 пристрої" and 12 gives "12
  // пристроїв".
  devicesFailedToAdd: (count) =>
    plural(count, {
      one: `Не вдалося додати ${count} пристрій`,
      few: `Не вдалося додати ${count} пристрої`,
      many: `Не вдалося додати ${count} пристроїв`,
      other: `Не вдалося додати ${count} пристроїв`,
    }),
  // Both numbers stand after colons, which avoids two separate plural choices in one sentence:
  // count 3 and failed 1 give "У групі: 3, не вдалося: 1".
  devicesGroupedResult: ({ count, failed }) => `Готово. У групі: ${count}, не вдалося: ${failed}.`,
  enterGroupName: 'Введіть назву групи',
  failedToCreateDeviceGroup: 'Не вдалося створити групу пристроїв.',
  groupDeletedElsewhere:
    'Цю групу видалено на іншому телефоні. Створити її знову з вибраними світильниками?',
  groupNameCannotBeBlank: 'Група повинна мати назву!',
  hideOffline: 'Сховати недоступні',
  // Tells the user that unreachable lights keep obeying the group's on and off until contact
  // returns, then asks whether to remove them anyway.
  leavesGroupLater: (names) =>
    `Немає зв’язку: ${names}. Поки його немає, група ще вмикатиме й вимикатиме їх. Усе одно вилучити?`,
  noDevicesOf: (modelName) => `Немає пристроїв ${modelName}`,
  noModelsSupportGrouping: 'Жодну з ваших моделей не можна групувати',
  removeDeviceFromGroupConfirm: (deviceName) => `Вилучити «${deviceName}» з групи пристроїв?`,
  secondLightMissing: 'Бракує другого світильника',
  secondLightMissingHint: 'У групі щонайменше два світильники однієї моделі.',
  selectDeviceType: 'Виберіть тип пристроїв',
  setNameForNewGroup: 'Назвіть нову групу',
  singleOption: '  (лише один)',
};
