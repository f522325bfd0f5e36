import { BLACK } from '../../../base/color';
import type { LedSize } from '../../../base/leds';

/** Strong ones: what is pale on a screen is white on LEDs. */
const colors: Readonly<Record<string, number>> = {
  k: BLACK,
  w: 0xffffffff,
  s: 0xff7088a0,
  r: 0xffff1a1a,
  d: 0xff8c0a14,
  o: 0xffff7800,
  y: 0xffffd200,
  g: 0xff14d23c,
  e: 0xff087828,
  c: 0xff14d8ff,
  b: 0xff1e50ff,
  n: 0xff964614,
  p: 0xff9628ff,
  m: 0xffff3c96,
  f: 0xffffb496,
};

/** A figure of dots; where it has none, one sees through it. */
export interface Art extends LedSize {
  dotAt(x: number, y: number): number | undefined;
}

/** Reads a figure as it looks, one letter for each dot. Other colors can be given for some letters. */
export function art(drawn: string, others: Readonly<Record<string, number>> = {}): Art {
  const rows = drawn.trim().split(/\s+/);
  return {
    width: Math.max(...rows.map((row) => row.length)),
    height: rows.length,
    dotAt(x, y) {
      const letter = rows[Math.floor(y)]?.[Math.floor(x)] ?? '.';
      return others[letter] ?? colors[letter];
    },
  };
}
