/*
 * Draws circles, squares or smileys that grow by one light per step and start again at a new
 * place. `begin` gives each object a place and a size by chance; each frame then catches up on the
 * steps that are due with `grow`, clears the picture and has `paint` lay the objects over each
 * other. Chance is asked in a fixed order, which is why the same seed gives the same picture.
 */
import { enumeration } from '../../../base/enumeration';
import { clamp } from '../../../base/interpolation';
import { randomColor } from '../chance';
import { covering } from '../colors';
import { type Begin, framesPerStep, kind, type Pixels } from '../Kind';
import { coverage, edgeDistance } from '../shapes';
import { bool, codeOf, color, fields, number, or, real, type ValueOf } from '../stored';

const ExpandingShape = enumeration('ExpandingShape', {
  filledCircle: 0,
  outlinedCircle: 1,
  filledSquare: 2,
  outlinedSquare: 3,
  smiley: 4,
});

const stored = fields({
  shape: codeOf(ExpandingShape),
  count: number,
  beginSize: number,
  endSize: number,
  color,
  useRandomColor: bool,
  speed: or(0.5, real),
});
type ExpandingObjectParams = ValueOf<typeof stored>;

/**
 * How much of a light is painted, for an object around (0, 0). Places and its size are in halves of a
 * light, and so are whole numbers.
 */
const shapes = {
  filledCircle: (x: number, y: number, size: number) =>
    coverage(edgeDistance('oval', x, y, size, size) / 2),
  // The line runs through the middle of the outermost lights, hence `size - 1`, and reaches half a
  // light to either side, hence `- 0.5`.
  outlinedCircle: (x: number, y: number, size: number) =>
    coverage(Math.abs(edgeDistance('oval', x, y, size - 1, size - 1)) / 2 - 0.5),
  filledSquare: (x: number, y: number, size: number) =>
    coverage(edgeDistance('rectangle', x, y, size, size) / 2),
  outlinedSquare: (x: number, y: number, size: number) =>
    coverage(Math.abs(edgeDistance('rectangle', x, y, size - 1, size - 1)) / 2 - 0.5),
  smiley: (x: number, y: number, size: number) => {
    const half = size - 1;
    const face = Math.abs(edgeDistance('oval', x, y, half, half));
    // `Math.abs(x)` lets one eye stand for both. At size 16, `half` is 15: the eyes are 5.4 to
    // either side and 4.5 above the middle.
    const eyeX = Math.abs(x) - half * 0.36;
    const eye = edgeDistance('oval', eyeX, y + half * 0.3, half * 0.1, half * 0.1);
    const isBelow = y > half * 0.2;
    const mouth = isBelow ? Math.abs(edgeDistance('oval', x, y, half * 0.6, half * 0.6)) : half;
    return coverage(Math.min(face, Math.max(0, eye), mouth) / 2 - 0.5);
  },
};

const MOST_OBJECTS = 100;

/** Objects that grow, and begin somewhere else when they are as large as they get. */
const begin: Begin<ExpandingObjectParams> = (parameters, stage) => {
  const { beginSize, endSize, color, useRandomColor } = parameters;
  const { width, height, chance } = stage;
  const shape = shapes[parameters.shape];
  const length = clamp(parameters.count, 0, MOST_OBJECTS);
  const across = Int32Array.from({ length }, () => chance(width));
  const down = Int32Array.from({ length }, () => chance(height));
  // Objects start out at different ages; one of size 0 stays unseen until it has grown.
  const sizes = Int32Array.from({ length }, () => chance(endSize));
  const colors = Uint32Array.from({ length }, () => (useRandomColor ? randomColor(chance) : color));
  let grown = 0;

  const grow = () => {
    for (let index = 0; index < length; index += 1) {
      const size = (sizes[index] as number) + 1;
      // With 4 and 16, an object goes through 13 sizes; instead of 17 it gets 4 and a new place.
      // Its color stays.
      sizes[index] = size > endSize ? beginSize : size;
      if (size <= endSize) continue;
      across[index] = chance(width);
      down[index] = chance(height);
    }
  };

  const paint = (pixels: Pixels, index: number) => {
    const size = sizes[index] as number;
    if (size < 1) return;
    const left = (across[index] as number) - (size >> 1);
    const top = (down[index] as number) - (size >> 1);
    for (let row = Math.max(0, top); row < Math.min(height, top + size); row += 1) {
      for (let column = Math.max(0, left); column < Math.min(width, left + size); column += 1) {
        // The middles of the lights as seen from the middle of the object: at size 4, they are -3,
        // -1, 1 and 3.
        const level = shape(2 * (column - left) + 1 - size, 2 * (row - top) + 1 - size, size);
        const at = row * width + column;
        pixels[at] = covering(colors[index] as number, level, pixels[at] as number);
      }
    }
  };

  return (pixels, frame) => {
    const steps = Math.floor((frame + 1) / framesPerStep(parameters));
    // Frames may be left out, but not their steps: those in which an object starts again take
    // numbers from chance.
    for (; grown < steps; grown += 1) grow();
    pixels.fill(0);
    for (let index = 0; index < length; index += 1) paint(pixels, index);
  };
};

export const expandingObject = kind({
  stored,
  first: {
    shape: 'outlinedSquare',
    count: 1,
    beginSize: 4,
    endSize: 16,
    color: 0xffff0000,
    useRandomColor: true,
    speed: 0.5,
  },
  begin,
});
