/*
 * Dutch labels for colours, the password toggle and an unavailable picture, all of them fixed
 * strings.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Kleurcode',
  colorTemperature: 'Kleurtemperatuur',
  cyan: 'Cyaan',
  hidePassword: 'Wachtwoord verbergen',
  orange: 'Oranje',
  pictureUnavailable: 'Afbeelding niet beschikbaar',
  pink: 'Roze',
  purple: 'Paars',
};
