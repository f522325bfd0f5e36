import { type Argb, cssColor, mixColors, WHITE } from '../../../base/color';

/** What a drawing needs to know of the light that it shows. */
export interface Glow {
  isOn: boolean;
  /** The color at a place along the light, from 0 to 1. */
  at(place: number): string;
  /** The color of a lamp seen from straight ahead, where it is paler. */
  coreAt(place: number): string;
}

const warm: readonly Argb[] = [0xffffc97a];
const UNLIT = 'var(--product-unlit)';

/** Lights that can't tell their colors glow warm. */
export function glowOf(colors: readonly Argb[], isOn: boolean): Glow {
  const known = colors.length > 0 ? colors : warm;

  function colorAt(place: number): Argb {
    const position = place * (known.length - 1);
    const before = known[Math.floor(position)] ?? WHITE;
    const after = known[Math.ceil(position)] ?? before;
    return mixColors(before, after, position % 1);
  }

  return {
    isOn,
    at: (place) => (isOn ? cssColor(colorAt(place)) : UNLIT),
    coreAt: (place) => (isOn ? cssColor(mixColors(colorAt(place), WHITE, 0.35)) : UNLIT),
  };
}
