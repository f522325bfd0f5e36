/*
 * Words the choosing, creating, changing and deleting of light groups in Slovak. The plural helper
 * is set to Slovak once, when the module loads, and serves deleteSelectedGroups; the other texts
 * with numbers put no noun after them, so nothing has to agree. The two leading spaces in
 * singleOption are part of the text.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

const plural = pluralRules('sk');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Vyberte aspoň ${fewest}`,
  chooseBetween: ({ fewest, most }) => `Vyberte ${fewest} až ${most}`,
  chooseDevicesOf: (modelName) => `Vyberte zariadenia ${modelName}`,
  couldNotJoin: (names) =>
    `Nepodarilo sa spojiť, takže chýbajú: ${names}. Pridajte ich, keď budú dostupné.`,
  createAgain: 'Vytvoriť znova',
  // Slovak has separate forms for 1, for 2 to 4 and from 5 up: 3 gives "Vymazať 3 vybrané
  // skupiny?", 5 gives "Vymazať 5 vybraných skupín?".
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Vymazať vybranú skupinu?',
      few: `Vymazať ${count} vybrané skupiny?`,
      other: `Vymazať ${count} vybraných skupín?`,
    }),
  devicesFailedToAdd: (count) => `Nepodarilo sa pridať: ${count}`,
  devicesGroupedResult: ({ count, failed }) => `Hotovo. V skupine: ${count}, neúspešne: ${failed}.`,
  enterGroupName: 'Zadajte názov skupiny',
  failedToCreateDeviceGroup: 'Skupinu zariadení sa nepodarilo vytvoriť.',
  groupDeletedElsewhere:
    'Táto skupina bola vymazaná na inom telefóne. Vytvoriť ju znova s vybranými svetlami?',
  groupNameCannotBeBlank: 'Skupina musí mať názov!',
  hideOffline: 'Skryť offline',
  // Removal takes effect late for lights out of reach, so the question warns that the group keeps
  // switching them until they respond.
  leavesGroupLater: (names) =>
    `Nedostupné: ${names}. Kým sa neozvú, skupina ich bude ďalej zapínať a vypínať. Napriek tomu odstrániť?`,
  noDevicesOf: (modelName) => `Žiadne zariadenia ${modelName}`,
  noModelsSupportGrouping: 'Žiadny z vašich modelov sa nedá zoskupiť',
  removeDeviceFromGroupConfirm: (deviceName) => `Odobrať „${deviceName}“ zo skupiny zariadení?`,
  secondLightMissing: 'Chýba druhé svetlo',
  secondLightMissingHint: 'Skupina má aspoň dve svetlá rovnakého modelu.',
  selectDeviceType: 'Vyberte druh zariadení',
  setNameForNewGroup: 'Pomenujte novú skupinu',
  singleOption: '  (len jeden)',
};
