/*
 * Supplies the Bulgarian pixel count label, with the number put first.
 */
import type { RestTexts } from '../../en/rest';

export const rest: Partial<RestTexts> = {
  pixelCountLabel: (count) => `${count} пиксела`,
};
