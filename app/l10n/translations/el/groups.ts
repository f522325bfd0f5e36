/*
 * Supplies the Greek wording for choosing the lights of a group, naming it, and changing or
 * deleting it. Texts with names or numbers are functions, and just deleteSelectedGroups goes
 * through the plural helper; the other counts sit in a fixed wording. The two leading spaces of
 * singleOption are part of its value, so trimming it changes what is shown.
 */
import type { groups as english } from '../../en/groups';
import { pluralRules } from '../../plural';

/**
 * Built once when the module loads, so a call passes just the count and its forms.
 */
const plural = pluralRules('el');

export const groups: Partial<typeof english> = {
  chooseAtLeast: (fewest) => `Επιλέξτε τουλάχιστον ${fewest}`,
  // Both limits arrive in one object, so they cannot be swapped by position; 2 and 10 give
  // «Επιλέξτε 2 έως 10».
  chooseBetween: ({ fewest, most }) => `Επιλέξτε ${fewest} έως ${most}`,
  chooseDevicesOf: (modelName) => `Επιλέξτε συσκευές ${modelName}`,
  // The names are inserted as given; no separator or «και» is added between them here.
  couldNotJoin: (names) =>
    `Δεν απάντησαν και δεν μπήκαν στην ομάδα: ${names}. Προσθέστε τις όταν είναι διαθέσιμες.`,
  createAgain: 'Δημιουργία ξανά',
  // Both strings are built before plural picks one. The singular carries no number, so it reads
  // right for a single group alone; a count of 3 gives «Να διαγραφούν οι 3 επιλεγμένες ομάδες;».
  deleteSelectedGroups: (count) =>
    plural(count, {
      one: 'Να διαγραφεί η επιλεγμένη ομάδα;',
      other: `Να διαγραφούν οι ${count} επιλεγμένες ομάδες;`,
    }),
  // The number follows a colon, so the same words fit 1 and 5.
  devicesFailedToAdd: (count) => `Συσκευές που δεν προστέθηκαν: ${count}`,
  devicesGroupedResult: ({ count, failed }) =>
    `Οι ${count} συσκευές ομαδοποιήθηκαν με επιτυχία, ${failed} απέτυχαν.`,
  enterGroupName: 'Εισαγάγετε όνομα ομάδας',
  failedToCreateDeviceGroup: 'Η ομάδα δεν δημιουργήθηκε.',
  groupDeletedElsewhere:
    'Αυτή η ομάδα διαγράφηκε από άλλο κινητό. Να δημιουργηθεί ξανά με τα φώτα που επιλέξατε;',
  groupNameCannotBeBlank: 'Η ομάδα χρειάζεται όνομα!',
  hideOffline: 'Απόκρυψη εκτός σύνδεσης',
  leavesGroupLater: (names) =>
    `Χωρίς απόκριση: ${names}. Μέχρι να επανέλθουν, η ομάδα θα τα ανάβει και θα τα σβήνει ακόμη. Αφαίρεση ούτως ή άλλως;`,
  noDevicesOf: (modelName) => `Καμία συσκευή ${modelName}`,
  noModelsSupportGrouping: 'Κανένα μοντέλο σας δεν μπαίνει σε ομάδα',
  removeDeviceFromGroupConfirm: (deviceName) =>
    `Να αφαιρεθεί το «${deviceName}» από την ομάδα συσκευών;`,
  secondLightMissing: 'Λείπει ένα δεύτερο φως',
  secondLightMissingHint: 'Μια ομάδα έχει τουλάχιστον δύο φώτα του ίδιου μοντέλου.',
  selectDeviceType: 'Επιλέξτε είδος συσκευής',
  setNameForNewGroup: 'Δώστε όνομα στη νέα ομάδα',
  singleOption: '  (μόνο μία επιλογή)',
};
