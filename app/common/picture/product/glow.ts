import { type Argb, cssColour, mixColours, white } from '../../../base/colour';

/** What a drawing needs to know of the light that it shows. */
export interface Glow {
  isOn: boolean;
  /** The colour at a place along the light, from 0 to 1. */
  at(place: number): string;
  /** The same seen from straight ahead, where a lamp is paler. */
  coreAt(place: number): string;
}

const warm: readonly Argb[] = [0xffffc97a];
const unlit = 'var(--product-unlit)';

/** Lights that can't tell their colours glow warm. */
export function glowOf(colours: readonly Argb[], isOn: boolean): Glow {
  const known = colours.length > 0 ? colours : warm;

  function colourAt(place: number): Argb {
    const position = place * (known.length - 1);
    const before = known[Math.floor(position)] ?? white;
    const after = known[Math.ceil(position)] ?? before;
    return mixColours(before, after, position % 1);
  }

  return {
    isOn,
    at: (place) => (isOn ? cssColour(colourAt(place)) : unlit),
    coreAt: (place) => (isOn ? cssColour(mixColours(colourAt(place), white, 0.35)) : unlit),
  };
}
