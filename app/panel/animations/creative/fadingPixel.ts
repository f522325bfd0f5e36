/*
 * Lights dark pixels at random and dims lit ones with each step until they are dark and may light
 * up again. `pixels` itself is the only memory between steps, so `chained` has to run every step
 * in order.
 */
import { randomColor } from '../chance';
import { rgb } from '../colors';
import { chained, kind, type Pixels, type Stage, sinceStep } from '../Kind';
import { bool, clamped, color, fields, or, real, type ValueOf } from '../stored';

const stored = fields({
  magnitude: clamped(1, 50),
  color,
  useRandomColor: bool,
  speed: or(0.5, real),
});
type FadingPixelParams = ValueOf<typeof stored>;

const begin = (parameters: FadingPixelParams, { chance }: Stage) => {
  const { magnitude, color, useRandomColor, speed } = parameters;
  const loss = Math.trunc(Math.min(20, Math.max(1, speed * 20)));
  const fall = (channel: number) => Math.max(0, (channel & 255) - loss);
  return (pixels: Pixels, step: number) => {
    for (let at = 0; at < pixels.length; at += 1) {
      const shown = pixels[at] as number;
      // Chosen colors may carry alpha in their upper bits, which doesn't make a pixel lit.
      if ((shown & 0xffffff) !== 0) {
        pixels[at] = rgb(fall(shown >>> 16), fall(shown >>> 8), fall(shown));
        continue;
      }
      // Each place has numbers of its own, however many other pixels are lit.
      chance.turnTo(step, at);
      // Both draws must hit: a magnitude of 5 gives 0.25 percent per step, 50 gives 25.
      if (chance(100) < magnitude && chance(100) < magnitude) {
        pixels[at] = useRandomColor ? randomColor(chance) : color;
      }
    }
  };
};

export const fadingPixel = kind({
  stored,
  first: {
    magnitude: 5,
    color: 0xffff0000,
    useRandomColor: false,
    speed: 0.5,
  },
  // By then, there are as many as there will ever be, also if they fade slowly.
  begin: chained(begin, undefined, sinceStep(500)),
});
