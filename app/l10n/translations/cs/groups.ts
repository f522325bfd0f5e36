/*
 * Supplies the Czech wording for creating, changing and deleting groups of lights of the same
 * model. Limits, names and results are passed in by the caller, and only deletion needs plural
 * forms. The two leading spaces of `singleOption` are part of its text and set it apart from
 * whatever stands before it.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

const plural = pluralRules('cs');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Vyberte aspoň ${fewest}`,
  // Both limits are shown as given, so 2 and 8 read 'Vyberte 2 až 8'.
  chooseBetween: ({ fewest, most }) => `Vyberte ${fewest} až ${most}`,
  chooseDevicesOf: (modelName) => `Vyberte zařízení ${modelName}`,
  couldNotJoin: (names) =>
    `Nepodařilo se spojit, takže chybí: ${names}. Přidejte je, až budou dostupná.`,
  createAgain: 'Vytvořit znovu',
  // 1 drops the number, 3 gives 'skupiny' and 5 gives 'skupin'.
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Smazat vybranou skupinu?',
      few: `Smazat ${count} vybrané skupiny?`,
      other: `Smazat ${count} vybraných skupin?`,
    }),
  devicesFailedToAdd: (count) => `Nepodařilo se přidat: ${count}`,
  // Each count follows a colon, which avoids plural forms for two separate numbers in one
  // sentence.
  devicesGroupedResult: ({ count, failed }) =>
    `Hotovo. Ve skupině: ${count}, neúspěšně: ${failed}.`,
  enterGroupName: 'Zadejte název skupiny',
  failedToCreateDeviceGroup: 'Skupinu zařízení se nepodařilo vytvořit.',
  groupDeletedElsewhere:
    'Tato skupina byla smazána na jiném telefonu. Vytvořit ji znovu s vybranými světly?',
  groupNameCannotBeBlank: 'Skupina musí mít název!',
  hideOffline: 'Skrýt offline',
  leavesGroupLater: (names) =>
    `Nedostupná: ${names}. Dokud se neozvou, bude je skupina dál zapínat a vypínat. Přesto odebrat?`,
  noDevicesOf: (modelName) => `Žádná zařízení ${modelName}`,
  noModelsSupportGrouping: 'Žádný z vašich modelů nelze seskupit',
  removeDeviceFromGroupConfirm: (deviceName) => `Odebrat „${deviceName}“ ze skupiny zařízení?`,
  secondLightMissing: 'Chybí druhé světlo',
  secondLightMissingHint: 'Skupina má aspoň dvě světla stejného modelu.',
  selectDeviceType: 'Vyberte druh zařízení',
  setNameForNewGroup: 'Pojmenujte novou skupinu',
  singleOption: '  (jen jeden)',
};
