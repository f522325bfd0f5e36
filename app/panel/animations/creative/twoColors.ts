/*
 * Makes a kind of animation from a named formula that gives each light a signed value at a given
 * time. The sign picks one of two colors and the size of the value its brightness, so lights near
 * 0 are dark borders between the colors. Formulas hold no state, and the time follows from the
 * frame number and the speed. Every formula has a matching duration, from which the cycle is
 * computed.
 */
import { wrap } from '../../../base/interpolation';
import type { LedSize } from '../../../base/leds';
import { dimmed, FULL } from '../colors';
import { type Kind, kind } from '../Kind';
import { distance } from '../shapes';
import { color, fields, or, real, type ValueOf } from '../stored';

const stored = fields({ primaryColor: color, secondaryColor: color, speed: or(0.1, real) });
export type TwoColorParams = ValueOf<typeof stored>;

/** Positive values show the first color, negative ones the second, by their strength up to `FULL`. */
type Shape = (x: number, y: number, time: number, size: LedSize) => number;

const { sin, cos, atan, max, min, round } = Math;

/** Of a value from -1 to 1. In the very middle, some shapes have none. */
const strength = (value: number) =>
  Number.isNaN(value) ? FULL : round(FULL * min(1, max(-1, value)));

const shapes = {
  Ripple: (x, y, time, { width, height }) =>
    strength(sin(time - distance(x - width / 2 + 0.5, y - height / 2 + 0.5))),
  'Quarter Ripple': (x, y, time) => strength(sin(time - distance(x, y))),
  'Smooth Noise': (x, y, time, { height }) => strength(cos(time + x * height + y + x * y)),
  'Spring Water': (x, y, time) => strength(y - 6 - sin(x / 2) + sin(x - time)),
  // The product lies between plus and minus a quarter of the area, and the sine moves the border
  // through that same range: from -64 to 64 on 16 by 16 lights.
  Bloop: (x, y, time, { width, height }) =>
    strength((x - width / 2) * (y - height / 2) - (sin(time / 2) * width * height) / 4),
  Fireworks: (x, y, time) => {
    // A ring grows to a radius of 18 within 2 steps, or 10 units of time, and starts again. Inside
    // it the value is positive, outside negative, and full within 0.4 of the ring; exactly on it,
    // the infinite quotient is cut to -1.
    const step = time / 5;
    return strength(-0.4 / (distance(x - wrap(step, 10), y - wrap(step, 8)) - 9 * wrap(step, 2)));
  },
  'Water Drop': (x, y, time, { width, height }) =>
    strength(
      wrap(time * 0.8, 0.75 * max(width, height)) -
        distance(x - width / 2 + 0.5, y - height / 2 + 0.5),
    ),
  // The arc tangent is the same for opposite lights, so doubling it gives four blades in
  // alternating colors. With even sides, the light at the center divides 0 by 0, which is the case
  // without a value that strength catches.
  Windmill: (x, y, time, { width, height }) =>
    strength(sin(2 * atan((y - height / 2) / (x - width / 2)) + time)),
  Wipe: (x, y, time, { width }) => strength(x - y - sin(time / 2) * width),
  'Soft Wipe': (x, y, time, { width, height }) =>
    strength((x - y) / ((width + height) * 0.75) - sin(time / 2)),
  'Pac-Man': (x, y, time, { width, height }) => {
    // The middle travels one and a half widths, so the figure has left the panel before it starts
    // again: at 16 by 16 it goes from 0 to 24 with a radius of 6.
    const right = x - 6 * wrap(time, width / 4);
    const down = y - height / 2;
    // A quarter of the disc, open to the right.
    const isMouth = down <= right && down >= -right;
    return distance(right, down) < (3 * height) / 8 && !isMouth ? FULL : 0;
  },
} as const satisfies Readonly<Record<string, Shape>>;

/**
 * Formulas that take the sine of half the time need two rounds.
 */
const rounds = (count: number) => () => 2 * Math.PI * count;

/** How much time, as its formula counts it, a shape needs to come back. */
const durations: Readonly<Record<keyof typeof shapes, (size: LedSize) => number>> = {
  Ripple: rounds(1),
  'Quarter Ripple': rounds(1),
  'Smooth Noise': rounds(1),
  'Spring Water': rounds(1),
  Bloop: rounds(2),
  // Six rings. Where the next one begins, it is too small to be missed.
  Fireworks: () => 60,
  'Water Drop': ({ width, height }) => 0.9375 * max(width, height),
  Windmill: rounds(1),
  Wipe: rounds(2),
  'Soft Wipe': rounds(2),
  'Pac-Man': ({ width }) => width / 4,
};

export const twoColors = (
  name: keyof typeof shapes,
  speed: number,
  primaryColor = 0xff0000ff,
  secondaryColor = 0xffffffff,
): Kind<TwoColorParams> => {
  const shape: Shape = shapes[name];
  return kind({
    stored,
    first: { primaryColor, secondaryColor, speed },
    begin:
      ({ primaryColor, secondaryColor, speed }, size) =>
      (pixels, frame) => {
        const { width, height } = size;
        const time = speed * (frame + 1);
        for (let y = 0, at = 0; y < height; y += 1) {
          for (let x = 0; x < width; x += 1, at += 1) {
            const value = shape(x, y, time, size);
            // A value of exactly 0 takes the first color at level 0.
            pixels[at] = dimmed(value < 0 ? secondaryColor : primaryColor, Math.abs(value));
          }
        }
      },
    // Ripple at a speed of 0.1 takes about 62.8 frames. Without a positive speed the picture
    // stands still, and one frame is enough.
    cycle: ({ speed }, size) => (speed > 0 ? durations[name](size) / speed : 1),
  });
};
