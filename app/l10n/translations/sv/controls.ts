/*
 * Supplies Swedish words for the colour controls, with each key checked against the English
 * object.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Färgkod',
  colorTemperature: 'Färgtemperatur',
  cyan: 'Cyan',
  hidePassword: 'Dölj lösenord',
  orange: 'Orange',
  pictureUnavailable: 'Bilden är inte tillgänglig',
  pink: 'Rosa',
  purple: 'Lila',
};
