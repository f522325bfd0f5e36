/*
 * Spanish wording for messages built around a pixel count, a pixel limit or a device name.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} píxeles`,
  // The limit itself is still allowed: with 300, the text rejects 301 but not 300.
  totalPixelsCannotExceed: (max) => `El número total de píxeles no puede exceder ${max}.`,
  deviceNameNotFound: (name) => `Dispositivo ${name} no encontrado`,
};
