/*
 * Supplies Czech colour names and short labels for the colour, password and picture controls.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Kód barvy',
  colorTemperature: 'Teplota barvy',
  cyan: 'Azurová',
  hidePassword: 'Skrýt heslo',
  orange: 'Oranžová',
  pictureUnavailable: 'Obrázek není k dispozici',
  pink: 'Růžová',
  purple: 'Fialová',
};
