/*
 * Holds the Greek names of some colours and the labels for colour and password controls.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Κωδικός χρώματος',
  colorTemperature: 'Θερμοκρασία χρώματος',
  cyan: 'Κυανό',
  hidePassword: 'Απόκρυψη κωδικού',
  orange: 'Πορτοκαλί',
  pictureUnavailable: 'Η εικόνα δεν είναι διαθέσιμη',
  pink: 'Ροζ',
  purple: 'Μοβ',
};
