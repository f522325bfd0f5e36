/*
 * Lights single pixels by chance: one effect lets lit ones fade before they may light up anew, the
 * other colors all of them afresh at each step.
 */
import type { FadingPixelParams, RandomPixelParams } from '../../documents/parameters';
import { randomColor } from '../chance';
import { rgb } from '../colors';
import { chained, every, framesPerStep } from '../Kind';

export const fadingPixel = chained<FadingPixelParams>((parameters, { chance }) => {
  const { magnitude, color, useRandomColor, speed } = parameters;
  // From 1 to 20 in each step, so even a speed of 0 fades: a speed of 0.5 takes 10, and a channel
  // of 255 is dark after 26 steps.
  const loss = Math.trunc(Math.min(20, Math.max(1, speed * 20)));
  const fall = (channel: number) => Math.max(0, (channel & 255) - loss);
  return (pixels) => {
    for (let at = 0; at < pixels.length; at += 1) {
      const shown = pixels[at] as number;
      // Colors from documents carry alpha bits, so darkness is told by the color bits alone.
      if ((shown & 0xffffff) !== 0) {
        pixels[at] = rgb(fall(shown >>> 16), fall(shown >>> 8), fall(shown));
      } else if (chance(100) < magnitude && chance(100) < magnitude) {
        // Both draws had to succeed: a magnitude of 50 lights a dark pixel in about a quarter of
        // the steps.
        pixels[at] = useRandomColor ? randomColor(chance) : color;
      }
    }
  };
});

export const randomPixel = chained<RandomPixelParams>((parameters, { chance }) => {
  const { color, randomRed, randomGreen, randomBlue, speed } = parameters;
  return every(framesPerStep(speed), (pixels) => {
    for (let at = 0; at < pixels.length; at += 1) {
      const red = randomRed ? chance(256) : (color >>> 16) & 255;
      const green = randomGreen ? chance(256) : (color >>> 8) & 255;
      pixels[at] = rgb(red, green, randomBlue ? chance(256) : color & 255);
    }
  });
});
