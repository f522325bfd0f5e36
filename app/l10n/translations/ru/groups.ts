/*
 * Supplies the Russian texts for creating, changing and deleting groups of lights of one model.
 * Size limits arrive as parameters in the choosing prompts, while secondLightMissingHint has its
 * minimum of two written out in words. Only the deletion question needs plural forms; the other
 * numbers stand where no noun follows them.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

const plural = pluralRules('ru');

export const groups: Partial<typeof english> = {
  // Ending on the bare number avoids a noun that would change with it: 2 gives «Выберите не меньше
  // 2».
  chooseAtLeast: (fewest) => `Выберите не меньше ${fewest}`,
  chooseBetween: ({ fewest, most }) => `Выберите от ${fewest} до ${most}`,
  chooseDevicesOf: (modelName) => `Выберите устройства ${modelName}`,
  // The plural verbs come before the colon and do not depend on how many names follow.
  couldNotJoin: (names) =>
    `Не ответили и не вошли в группу: ${names}. Добавьте их, когда они появятся.`,
  createAgain: 'Создать снова',
  // The forms agree with the feminine «группа»: 1 gives «выбранную группу», 3 gives «выбранные
  // группы», 5 gives «выбранных групп». Here other differs from few, so the two cannot share a
  // wording as they do for devices.
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: `Удалить ${count} выбранную группу?`,
      few: `Удалить ${count} выбранные группы?`,
      many: `Удалить ${count} выбранных групп?`,
      other: `Удалить ${count} выбранной группы?`,
    }),
  devicesFailedToAdd: (count) => `Не удалось добавить: ${count}`,
  // Both results are labelled: count 3 and failed 1 read «В группе: 3, не удалось: 1.»
  devicesGroupedResult: ({ count, failed }) => `Готово. В группе: ${count}, не удалось: ${failed}.`,
  enterGroupName: 'Введите название группы',
  failedToCreateDeviceGroup: 'Не удалось создать группу.',
  groupDeletedElsewhere:
    'Эта группа удалена на другом телефоне. Создать её снова с выбранными светильниками?',
  groupNameCannotBeBlank: 'Введите название группы!',
  hideOffline: 'Скрыть недоступные',
  leavesGroupLater: (names) =>
    `Нет связи: ${names}. Пока её нет, группа ещё будет их включать и выключать. Всё равно удалить?`,
  noDevicesOf: (modelName) => `Нет устройств ${modelName}`,
  noModelsSupportGrouping: 'Ваши модели нельзя объединять в группы',
  removeDeviceFromGroupConfirm: (deviceName) => `Удалить «${deviceName}» из группы устройств?`,
  secondLightMissing: 'Не хватает второго светильника',
  secondLightMissingHint: 'В группе не меньше двух светильников одной модели.',
  selectDeviceType: 'Выберите тип устройства',
  setNameForNewGroup: 'Назовите новую группу',
  singleOption: '  (только один вариант)',
};
