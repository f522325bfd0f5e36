import { rgb } from '../colors';
import { chained, kind, type Pixels, type Stage, sinceStep } from '../Kind';
import { fields, number, or, real, type ValueOf } from '../stored';

const stored = fields({
  stepWidth: number,
  fraction: number,
  changeSpeed: number,
  intensity: number,
  speed: or(1, real),
});
type FireParams = ValueOf<typeof stored>;

/** From the hottest to the coldest, which is dark. */
const palette = Uint32Array.from({ length: 100 }, (_, at) => {
  if (at < 50) return rgb(245, 4 * at, 2 * at);
  const beyond = at - 50;
  return at < 75 ? rgb(245 - 5 * beyond, 196 - 7 * beyond, 98 - 4 * beyond) : rgb(0, 0, 0);
});
const COLDEST = palette.length - 1;

/** Each column of embers warms and cools by itself; above them, it gets colder with every row. */
const begin = (parameters: FireParams, { width, height, chance }: Stage) => {
  const { stepWidth, fraction, changeSpeed, intensity } = parameters;
  const embers = new Int32Array(width);
  const drift = Int32Array.from(embers, () => changeSpeed - chance(2 * changeSpeed));
  const cold = new Int32Array(width * height);
  const last = width - 1;
  const half = (value: number) => Math.trunc(value / 2);

  const glow = (column: number, step: number) => {
    chance.turnTo(step, column);
    let ember = (embers[column] as number) + (drift[column] as number) - chance(25);
    if (ember < 0) {
      ember = 0;
      drift[column] = half(changeSpeed) + half(chance(changeSpeed));
    }
    if (ember > intensity) {
      ember = intensity;
      drift[column] = half(-changeSpeed) - half(chance(changeSpeed));
    }
    embers[column] = ember;
    if (chance(100) < 20) drift[column] = 0;
  };
  const colder = (value: number) =>
    Math.max(0, Math.min(COLDEST, Math.trunc(value) + stepWidth + chance(fraction)));

  /** What a place gets from the row below, which begins at `below` in `from`. */
  const rising = (from: Int32Array, below: number, column: number) => {
    const at = below + column;
    if (last === 0) return from[at] as number;
    if (column === 0) return ((from[at] as number) + (from[at + 1] as number)) / 2;
    if (column === last) return ((from[at] as number) + (from[at - 1] as number)) / 2;
    return ((from[at - 1] as number) + (from[at] as number) + (from[at + 1] as number)) / 3;
  };

  const bottom = (height - 1) * width;
  /** Each column sees those after it as they were a frame ago: that makes the flames flicker. */
  const climb = (pixels: Pixels, column: number) => {
    for (let row = bottom - width; row >= 0; row -= width) {
      const value = colder(rising(cold, row + width, column));
      cold[row + column] = value;
      pixels[row + column] = palette[value] as number;
    }
  };

  return (pixels: Pixels, step: number) => {
    for (let column = 0; column < width; column += 1) glow(column, step);
    chance.turnTo(step, width);
    for (let column = 0; column < width; column += 1) {
      const value = colder(rising(embers, 0, column));
      // What the corners show doesn't rise: flames lean toward the middle.
      if (column > 0 && column < last) cold[bottom + column] = value;
      pixels[bottom + column] = palette[value] as number;
    }
    climb(pixels, 0);
    if (last > 0) climb(pixels, last);
    for (let column = 1; column < last; column += 1) climb(pixels, column);
  };
};

export const fire = kind({
  stored,
  first: {
    stepWidth: 2,
    fraction: 2,
    changeSpeed: 35,
    intensity: 99,
    speed: 1,
  },
  // Some embers remember long what has been.
  begin: chained(begin, undefined, sinceStep(250)),
});
