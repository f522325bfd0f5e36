/*
 * Fixed French labels for colour names, colour settings, hiding a password and a picture that
 * can't be shown.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Code couleur',
  colorTemperature: 'Température de couleur',
  cyan: 'Cyan',
  hidePassword: 'Masquer le mot de passe',
  orange: 'Orange',
  pictureUnavailable: 'Image indisponible',
  pink: 'Rose',
  purple: 'Violet',
};
