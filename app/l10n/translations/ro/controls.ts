/*
 * Romanian texts for colours, colour settings, hiding a password and an unavailable picture, all
 * fixed strings.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Codul culorii',
  colorTemperature: 'Temperatura culorii',
  cyan: 'Cyan',
  hidePassword: 'Ascunde parola',
  orange: 'Portocaliu',
  pictureUnavailable: 'Imagine indisponibilă',
  pink: 'Roz',
  purple: 'Mov',
};
