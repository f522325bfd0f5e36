/*
 * Bulgarian texts for making, changing and deleting groups of lights. Several counts stand after a
 * colon, which fits any number; only the question about deleting needs plural rules.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

const plural = pluralRules('bg');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Изберете поне ${fewest}`,
  // Both limits are numbers, so they go by name: `fewest` 2 and `most` 8 give "от 2 до 8".
  chooseBetween: ({ fewest, most }) => `Изберете от ${fewest} до ${most}`,
  chooseDevicesOf: (modelName) => `Изберете устройства ${modelName}`,
  couldNotJoin: (names) =>
    `Не отговориха и не влязоха в групата: ${names}. Добавете ги, когато са налице.`,
  createAgain: 'Създаване отново',
  // The form for one leaves out the number and says "the selected group". It can do so because
  // Bulgarian uses this form for 1 alone; where 21 shares it, the number would be lost.
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Да се изтрие ли избраната група?',
      other: `Да се изтрият ли избраните ${count} групи?`,
    }),
  devicesFailedToAdd: (count) => `Недобавени устройства: ${count}`,
  // With `count` 3 and `failed` 1, it reads "В групата: 3, неуспешни: 1".
  devicesGroupedResult: ({ count, failed }) => `Готово. В групата: ${count}, неуспешни: ${failed}.`,
  enterGroupName: 'Въведете име на групата',
  failedToCreateDeviceGroup: 'Групата не беше създадена.',
  groupDeletedElsewhere:
    'Тази група беше изтрита от друг телефон. Да се създаде ли отново с избраните светлини?',
  groupNameCannotBeBlank: 'Въведете име на групата!',
  hideOffline: 'Скриване на офлайн',
  leavesGroupLater: (names) =>
    `Няма връзка: ${names}. Докато я няма, групата още ще ги включва и изключва. Да се премахнат ли въпреки това?`,
  noDevicesOf: (modelName) => `Няма устройства ${modelName}`,
  noModelsSupportGrouping: 'Няма модели, които могат да се групират',
  removeDeviceFromGroupConfirm: (deviceName) =>
    `Да се премахне ли „${deviceName}“ от групата устройства?`,
  secondLightMissing: 'Липсва втора лампа',
  secondLightMissingHint: 'Една група има поне две лампи от един и същ модел.',
  selectDeviceType: 'Изберете вид устройство',
  setNameForNewGroup: 'Дайте име на новата група',
  singleOption: '  (само една възможност)',
};
