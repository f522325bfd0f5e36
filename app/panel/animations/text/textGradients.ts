import { type Argb, RAINBOW } from '../../../base/color';

/** Colors that a text can have, by their number in documents: evenly spaced, from end to end. */
export const textGradients: readonly (readonly Argb[])[] = [
  RAINBOW,
  [0xffffffff, 0xffffdb38, 0xffff4f4f, 0xffff2a2a],
  [0xffff4500, 0xffff6347, 0xffff69b4, 0xff8a2be2],
  [0xffff00ff, 0xffff0000, 0xffffff00, 0xff00ff00],
];
