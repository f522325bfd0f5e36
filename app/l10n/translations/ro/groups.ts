/*
 * Romanian texts for creating, changing and deleting groups of lights. Numbers are mostly placed
 * where no noun follows, and only the deletion question needs plural forms. The value of
 * singleOption starts with two spaces, so trimming it changes what is shown.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

/**
 * Used by deleteSelectedGroups only.
 */
const plural = pluralRules('ro');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Alege cel puțin ${fewest}`,
  // Both limits are read by name: fewest 2 and most 8 give "Alege între 2 și 8".
  chooseBetween: ({ fewest, most }) => `Alege între ${fewest} și ${most}`,
  chooseDevicesOf: (modelName) => `Alege dispozitive ${modelName}`,
  couldNotJoin: (names) =>
    `Fără răspuns, deci în afara grupului: ${names}. Adaugă mai târziu ce lipsește.`,
  createAgain: 'Creează din nou',
  // "Cele 2 grupuri" is the "few" form, "cele 20 de grupuri" the "other" form.
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Ștergi grupul selectat?',
      few: `Ștergi cele ${count} grupuri selectate?`,
      other: `Ștergi cele ${count} de grupuri selectate?`,
    }),
  devicesFailedToAdd: (count) => `Nu s-au putut adăuga: ${count}`,
  // Takes the two totals separately and does no sums: count is those in the group, failed those
  // left out.
  devicesGroupedResult: ({ count, failed }) => `Gata. În grup: ${count}, eșuate: ${failed}.`,
  enterGroupName: 'Scrie numele grupului',
  failedToCreateDeviceGroup: 'Grupul de dispozitive nu a putut fi creat.',
  groupDeletedElsewhere: 'Grupul a fost șters pe alt telefon. Îl creezi din nou cu luminile alese?',
  groupNameCannotBeBlank: 'Grupul are nevoie de un nume!',
  hideOffline: 'Ascunde cele offline',
  leavesGroupLater: (names) =>
    `Fără răspuns: ${names}. Până revine legătura, se aprind și se sting încă odată cu grupul. Elimini oricum?`,
  noDevicesOf: (modelName) => `Niciun dispozitiv ${modelName}`,
  noModelsSupportGrouping: 'Niciun model nu poate fi grupat',
  removeDeviceFromGroupConfirm: (deviceName) =>
    `Elimini „${deviceName}” din grupul de dispozitive?`,
  secondLightMissing: 'Lipsește o a doua lumină',
  secondLightMissingHint: 'Un grup are cel puțin două lumini de același model.',
  selectDeviceType: 'Alege un tip de dispozitiv',
  setNameForNewGroup: 'Dă un nume noului grup',
  singleOption: '  (doar unul)',
};
