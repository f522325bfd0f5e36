import { type Argb, blueOf, greenOf, redOf } from '../../base/color';
import { clamp } from '../../base/interpolation';

export const fraction = (value: number) => clamp(value, 0, 1);

/** A fraction as a byte. */
export const level = (fraction: number) => Math.round(fraction * 255);

/** Arguments that are left out when there is no value. */
export const given = (value: number | undefined) => (value === undefined ? [] : [value]);

/** Black when there is no color. */
export function rgbBytes(color: Argb | undefined): number[] {
  return color === undefined ? [0, 0, 0] : [redOf(color), greenOf(color), blueOf(color)];
}

export const twoBytes = (value: number) => [(value >> 8) & 0xff, value & 0xff];

const utf8 = new TextEncoder();

/** Controllers take a zero byte for the end of a text. */
export function textBytes(text: string): number[] {
  return [...utf8.encode(text)].filter((byte) => byte !== 0);
}

/** Passwords have no letters that are written in more than one way. */
export function passwordBytes(password: string): number[] {
  const bytes = [...utf8.encode(password)];
  if (bytes.some((byte) => byte > 127)) throw new TypeError('A password has ASCII letters only');
  return [bytes.length, ...bytes];
}
