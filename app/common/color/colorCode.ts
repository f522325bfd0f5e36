import { type Argb, colorFromHsv, hexOfColor, hsvFromColor } from '../../base/color';

export interface ColorCode {
  /** At full strength. */
  color: Argb;
  /** 0 to 1. */
  brightness: number;
}

/**
 * The digits that stand for a color as bright as it is. Lights round their brightness to a byte: the phone that has
 * set it and one that reads it tell the same.
 */
export const codeOf = ({ color, brightness }: ColorCode): string =>
  hexOfColor(colorFromHsv({ ...hsvFromColor(color), value: Math.round(255 * brightness) / 255 }));
