/*
 * Holds the Hungarian wording for creating, changing and deleting groups of lights. Most entries
 * are fixed strings or simple templates, and the deletion question alone goes through the shared
 * plural helper. Names and model names go in as given.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

/**
 * Bound to Hungarian once when the module loads, then reused on each call.
 */
const plural = pluralRules('hu');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Válassz legalább ${fewest} eszközt`,
  // Takes one object, so the bounds can't be swapped by position; fewest 2 and most 8 give "2–8
  // eszközt".
  chooseBetween: ({ fewest, most }) => `Válassz ${fewest}–${most} eszközt`,
  chooseDevicesOf: (modelName) => `${modelName}-eszközök kiválasztása`,
  couldNotJoin: (names) =>
    `Nem érhetők el, ezért kimaradtak: ${names}. Add hozzá őket, amikor elérhetők.`,
  createAgain: 'Létrehozás újra',
  // The forms differ by more than an ending: the singular leaves the number out, while 3 gives
  // "Törlöd a kiválasztott 3 csoportot?". Both strings are built before the helper is called.
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Törlöd a kiválasztott csoportot?',
      other: `Törlöd a kiválasztott ${count} csoportot?`,
    }),
  devicesFailedToAdd: (count) => `${count} eszközt nem sikerült hozzáadni`,
  devicesGroupedResult: ({ count, failed }) =>
    `Kész. ${count} eszköz csoportosítva, ${failed} sikertelen.`,
  enterGroupName: 'Add meg a csoport nevét',
  failedToCreateDeviceGroup: 'Nem sikerült létrehozni az eszközcsoportot.',
  groupDeletedElsewhere:
    'Ezt a csoportot egy másik telefonon törölték. Létrehozod újra a kiválasztott lámpákkal?',
  groupNameCannotBeBlank: 'A csoportnak nevet kell adni!',
  hideOffline: 'Offline elrejtése',
  // Warns that an unreachable light keeps switching with the group until it returns, so this must
  // stay a question.
  leavesGroupLater: (names) =>
    `Nem érhető el: ${names}. Amíg vissza nem tér, a csoporttal együtt kapcsol. Így is eltávolítod?`,
  noDevicesOf: (modelName) => `Nincsenek ${modelName}-eszközök`,
  noModelsSupportGrouping: 'Egyik modelled sem csoportosítható',
  removeDeviceFromGroupConfirm: (deviceName) => `Eltávolítod az eszközcsoportból: „${deviceName}”?`,
  secondLightMissing: 'Hiányzik egy második lámpa',
  secondLightMissingHint: 'Egy csoportban legalább két azonos típusú lámpa van.',
  selectDeviceType: 'Eszközfajta kiválasztása',
  setNameForNewGroup: 'Adj nevet az új csoportnak',
  singleOption: '  (csak egy választható)',
};
