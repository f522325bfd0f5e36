/*
 * Supplies Slovak words for the colour controls; the type-only import checks the keys against the
 * English ones.
 */
import type { controls as english } from '../../en/controls';

export const controls: Partial<typeof english> = {
  colorCode: 'Kód farby',
  colorTemperature: 'Teplota farby',
  cyan: 'Azúrová',
  hidePassword: 'Skryť heslo',
  orange: 'Oranžová',
  pictureUnavailable: 'Obrázok nie je dostupný',
  pink: 'Ružová',
  purple: 'Fialová',
};
