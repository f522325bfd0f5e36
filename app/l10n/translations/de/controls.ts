/*
 * Holds the German names of some colours and the labels for colour and password controls.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Farbcode',
  colorTemperature: 'Farbtemperatur',
  cyan: 'Cyan',
  hidePassword: 'Passwort verbergen',
  orange: 'Orange',
  pictureUnavailable: 'Bild nicht verfügbar',
  pink: 'Pink',
  purple: 'Lila',
};
