/*
 * Supplies the Polish wording for creating, changing and deleting groups of lights of the same
 * model. Choosing devices, reporting which ones failed to join and confirming a removal each have
 * their own texts. Deleting groups uses the plural helper; the other counts follow a colon or a
 * preposition that suits any number.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

const plural = pluralRules('pl');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Wybierz co najmniej ${fewest}`,
  // For a model with an upper limit too; chooseAtLeast names only the lower one. With 2 and 8 it
  // reads 'Wybierz od 2 do 8'.
  chooseBetween: ({ fewest, most }) => `Wybierz od ${fewest} do ${most}`,
  chooseDevicesOf: (modelName) => `Wybierz urządzenia ${modelName}`,
  couldNotJoin: (names) =>
    `Nie udało się połączyć, więc nie dołączyły: ${names}. Dodaj je, gdy będą dostępne.`,
  createAgain: 'Utwórz ponownie',
  // Adjective and noun both change: 3 gives 'wybrane grupy', 5 gives 'wybranych grup'. The
  // singular drops the number.
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Usunąć wybraną grupę?',
      few: `Usunąć ${count} wybrane grupy?`,
      many: `Usunąć ${count} wybranych grup?`,
      other: `Usunąć ${count} wybranych grup?`,
    }),
  devicesFailedToAdd: (count) => `Nie udało się dodać: ${count}`,
  // Both numbers follow a colon, so no plural forms are needed, even for 0.
  devicesGroupedResult: ({ count, failed }) => `Gotowe. W grupie: ${count}, nieudane: ${failed}.`,
  enterGroupName: 'Wpisz nazwę grupy',
  failedToCreateDeviceGroup: 'Nie udało się utworzyć grupy urządzeń.',
  groupDeletedElsewhere:
    'Ta grupa została usunięta na innym telefonie. Utworzyć ją ponownie z wybranymi światłami?',
  groupNameCannotBeBlank: 'Grupa musi mieć nazwę!',
  hideOffline: 'Ukryj offline',
  leavesGroupLater: (names) =>
    `Brak połączenia: ${names}. Dopóki nie wróci, grupa nadal będzie je włączać i wyłączać. Usunąć mimo to?`,
  noDevicesOf: (modelName) => `Brak urządzeń ${modelName}`,
  noModelsSupportGrouping: 'Żadnego z twoich modeli nie można grupować',
  removeDeviceFromGroupConfirm: (deviceName) => `Usunąć „${deviceName}” z grupy urządzeń?`,
  secondLightMissing: 'Brakuje drugiego światła',
  secondLightMissingHint: 'Grupa ma co najmniej dwa światła tego samego modelu.',
  selectDeviceType: 'Wybierz rodzaj urządzeń',
  setNameForNewGroup: 'Nadaj nazwę nowej grupie',
  singleOption: '  (tylko jeden)',
};
