/*
 * Gives each light a color of its own, in which the chosen channels are drawn by chance and the
 * others are taken from the set color. Nothing is kept from one picture to the next.
 */
import { rgb } from '../colors';
import { chained, framesPerStep, kind } from '../Kind';
import { bool, color, fields, or, real, type ValueOf } from '../stored';

const stored = fields({
  color,
  randomRed: bool,
  randomGreen: bool,
  randomBlue: bool,
  speed: or(1, real),
});
type RandomPixelParams = ValueOf<typeof stored>;

const begin = chained<RandomPixelParams>((parameters, { chance }) => {
  const { color, randomRed, randomGreen, randomBlue } = parameters;
  return (pixels) => {
    for (let at = 0; at < pixels.length; at += 1) {
      // With the first parameters, red varies while green stays 0 and blue stays 150.
      const red = randomRed ? chance(256) : (color >>> 16) & 255;
      const green = randomGreen ? chance(256) : (color >>> 8) & 255;
      pixels[at] = rgb(red, green, randomBlue ? chance(256) : color & 255);
    }
  };
}, framesPerStep);

export const randomPixel = kind({
  stored,
  first: {
    color: 0xff000096,
    randomRed: true,
    randomGreen: false,
    randomBlue: false,
    speed: 1,
  },
  begin,
});
