/*
 * Supplies Polish labels for colour names, colour values, showing or hiding a password and missing
 * pictures.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Kod koloru',
  colorTemperature: 'Temperatura barwowa',
  cyan: 'Cyjan',
  hidePassword: 'Ukryj hasło',
  orange: 'Pomarańczowy',
  pictureUnavailable: 'Obraz niedostępny',
  pink: 'Różowy',
  purple: 'Fioletowy',
};
