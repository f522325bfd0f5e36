import { clamp } from '../../../base/interpolation';

export const PowerOnMode = { flowForward: 1, flowBackward: 2, gradient: 3, stars: 4 } as const;

/** Of the part of a strip that is just coming on. */
const EDGE = 0.12;

const PIXELS = 60;

/** How long it takes to come on, by its speed. */
const secondsBySpeed = [2.6, 1.7, 1];
const LIT_SECONDS = 1.4;
const DARK_SECONDS = 0.5;

/** A strip that comes on and goes out again and again. */
export function comingOn(mode: number, speed: number, time: number) {
  const seconds = secondsBySpeed[speed - 1] ?? 1;
  const round = 2 * seconds + LIT_SECONDS + DARK_SECONDS;
  const now = time % round;
  const isGoingOut = now > seconds + LIT_SECONDS;
  const progress = isGoingOut ? 1 - (now - seconds - LIT_SECONDS) / seconds : now / seconds;
  const share = clamp(progress, 0, 1);
  const pixels = new Uint8ClampedArray(PIXELS * 4);
  for (let pixel = 0; pixel < PIXELS; pixel += 1) {
    pixels.set([255, 214, 160, 255 * levelAt(mode, pixel / (PIXELS - 1), share)], pixel * 4);
  }
  return { pixels };
}

function levelAt(mode: number, place: number, share: number): number {
  const passed = (at: number) => clamp((share * (1 + EDGE) - at) / EDGE, 0, 1);
  if (mode === PowerOnMode.flowForward) return passed(place);
  if (mode === PowerOnMode.flowBackward) return passed(1 - place);
  if (mode === PowerOnMode.stars) return passed(scattered(Math.round(place * PIXELS)));
  return share;
}

/** From 0 to 1, far from that of its neighbors and always the same. */
const scattered = (index: number) => (index * 0.618034) % 1;
