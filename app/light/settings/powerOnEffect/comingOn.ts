import { clamp } from '../../../base/interpolation';
import type { StripColors } from '../../picture/strip/paintRing';

export const PowerOnMode = { flowForward: 1, flowBackward: 2, gradient: 3, stars: 4 } as const;

/** Of the part of a strip that is just coming on. */
const EDGE = 0.12;

const STAR_COUNT = 60;

/** How long it takes to come on, by its speed. */
const secondsBySpeed = [2.6, 1.7, 1];
const LIT_SECONDS = 1.4;
const DARK_SECONDS = 0.5;

/** A strip that comes on and goes out again and again. */
export function comingOn(mode: number, speed: number, time: number): StripColors {
  const seconds = secondsBySpeed[speed - 1] ?? 1;
  const round = 2 * seconds + LIT_SECONDS + DARK_SECONDS;
  const now = time % round;
  const isGoingOut = now > seconds + LIT_SECONDS;
  const progress = isGoingOut ? 1 - (now - seconds - LIT_SECONDS) / seconds : now / seconds;
  const share = clamp(progress, 0, 1);
  return { colorAt: (place) => `rgb(255 214 160 / ${levelAt(mode, place, share).toFixed(3)})` };
}

function levelAt(mode: number, place: number, share: number): number {
  const passed = (at: number) => clamp((share * (1 + EDGE) - at) / EDGE, 0, 1);
  if (mode === PowerOnMode.flowForward) return passed(place);
  if (mode === PowerOnMode.flowBackward) return passed(1 - place);
  if (mode === PowerOnMode.stars) return passed(scattered(Math.round(place * STAR_COUNT)));
  return share;
}

/** From 0 to 1, far from that of its neighbors and always the same. */
const scattered = (index: number) => (index * 0.618034) % 1;
