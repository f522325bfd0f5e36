/*
 * Provides the Italian texts for creating, naming, changing and deleting groups of lights of the
 * same model. Several functions report partial success, listing the lights that could not be
 * reached or counting those that failed. The deletion question goes through the plural helper,
 * while other counts stand after a colon and need no plural form.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

const plural = pluralRules('it');

export const groups: Partial<typeof english> = {
  // States a lower limit alone; chooseBetween is the version with an upper limit as well.
  chooseAtLeast: (fewest) => `Scegline almeno ${fewest}`,
  // Both limits are printed as given: fewest 2 and most 8 read "Scegline da 2 a 8".
  chooseBetween: ({ fewest, most }) => `Scegline da ${fewest} a ${most}`,
  chooseDevicesOf: (modelName) => `Scegli dispositivi ${modelName}`,
  couldNotJoin: (names) =>
    `Non raggiungibili e quindi fuori dal gruppo: ${names}. Aggiungili quando ci sono.`,
  createAgain: 'Crea di nuovo',
  // The singular form leaves out the number, so 1 asks about "il gruppo selezionato" and 3 about
  // "i 3 gruppi selezionati".
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Eliminare il gruppo selezionato?',
      other: `Eliminare i ${count} gruppi selezionati?`,
    }),
  devicesFailedToAdd: (count) => `Non aggiunti: ${count}`,
  // The two numbers are separate: count is what is in the group and failed is what is not. With 3
  // and 1 the text reads "Nel gruppo: 3, non riusciti: 1."
  devicesGroupedResult: ({ count, failed }) =>
    `Fatto. Nel gruppo: ${count}, non riusciti: ${failed}.`,
  enterGroupName: 'Inserisci un nome per il gruppo',
  failedToCreateDeviceGroup: 'Impossibile creare il gruppo.',
  groupDeletedElsewhere:
    'Questo gruppo è stato eliminato su un altro telefono. Crearlo di nuovo con le luci scelte?',
  groupNameCannotBeBlank: 'Il gruppo deve avere un nome!',
  hideOffline: 'Nascondi offline',
  // An unreachable light cannot be told about the removal yet, so it keeps switching with the
  // group until it returns; the question warns of this first.
  leavesGroupLater: (names) =>
    `Non raggiungibile: ${names}. Fino al suo ritorno si accenderà e spegnerà ancora con il gruppo. Rimuovere comunque?`,
  noDevicesOf: (modelName) => `Nessun dispositivo ${modelName}`,
  noModelsSupportGrouping: 'Nessuno dei tuoi modelli si può raggruppare',
  removeDeviceFromGroupConfirm: (deviceName) =>
    `Rimuovere «${deviceName}» dal gruppo di dispositivi?`,
  secondLightMissing: 'Manca una seconda luce',
  secondLightMissingHint: 'Un gruppo ha almeno due luci dello stesso modello.',
  selectDeviceType: 'Scegli un tipo di dispositivo',
  setNameForNewGroup: 'Dai un nome al nuovo gruppo',
  singleOption: '  (una sola scelta)',
};
