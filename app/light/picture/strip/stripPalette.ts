import { wrap } from '../../../base/interpolation';
/** A color on its way to a pixel; one object is reused for all pixels of a frame. */
export interface Ink {
  r: number;
  g: number;
  b: number;
}

/** What a moving effect takes its colors from. Colors are ARGB numbers. */
export interface StripPalette {
  /** Blends around the whole palette while `turn` goes from 0 to 1. */
  blend(turn: number, ink: Ink): void;
  /** The n-th color, starting again after the last. */
  pick(index: number, ink: Ink): void;
  readonly size: number;
}

export function setInk(ink: Ink, color: number): void {
  ink.r = (color >> 16) & 0xff;
  ink.g = (color >> 8) & 0xff;
  ink.b = color & 0xff;
}

export function dim(ink: Ink, level: number): void {
  ink.r *= level;
  ink.g *= level;
  ink.b *= level;
}

export function stripPalette(colors: readonly number[]): StripPalette {
  const size = colors.length;
  const at = (index: number) => colors[wrap(index, size)] as number;
  return {
    size,
    pick: (index, ink) => setInk(ink, at(Math.floor(index))),
    blend(turn, ink) {
      const place = wrap(turn, 1) * size;
      const index = Math.floor(place);
      const from = at(index);
      const to = at(index + 1);
      const part = place - index;
      const mix = (shift: number) => {
        const start = (from >> shift) & 0xff;
        return start + (((to >> shift) & 0xff) - start) * part;
      };
      ink.r = mix(16);
      ink.g = mix(8);
      ink.b = mix(0);
    },
  };
}
