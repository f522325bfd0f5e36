/*
 * Lets red, green and blue spread over a grid of cells and take cells from each other. With each
 * step, `grow` has every cell `meet` a place picked by chance; `states` holds the colors, and
 * `losses` how near a cell is to giving up its own. Both live on between steps, while `pixels`
 * only gets the result. At the first step of a round, `sow` starts the grid anew, and 60 extra
 * growths run before it is painted.
 */
import { wrap } from '../../../base/interpolation';
import { chained, framesPerStep, kind, type Pixels, type Stage } from '../Kind';
import { bool, fields, number, or, real, type ValueOf } from '../stored';

const stored = fields({
  randomDistortion: bool,
  distortionIntensity: number,
  speed: or(1, real),
});
type FractalParams = ValueOf<typeof stored>;

const colors = Uint32Array.of(0, 0xff0000, 0x00ff00, 0x0000ff);

/** By then, nothing is dark any more. */
const GROWN = 60;

/**
 * Here, the smallest difference grows. All pictures begin anew at the same steps, or a panel would never show what its
 * page does. Recordings are shorter; in longer rounds, a picture that begins at their end would be late.
 */
const ROUND = 750;
/**
 * Rounds begin at -60, 690, 1440 and so on: step 700 belongs to the one from 690.
 */
const firstOfRound = (step: number) => step - wrap(step + GROWN, ROUND);

/** Red, green and blue hunt each other in a circle. */
const preyOf = (state: number) => (state === 1 ? 3 : state - 1);

const begin = (parameters: FractalParams, { width, height, chance }: Stage) => {
  const { randomDistortion, distortionIntensity } = parameters;
  const states = new Uint8Array(width * height);
  const losses = new Int32Array(width * height);

  const sow = () => {
    states.fill(0);
    losses.fill(0);
    const third = Math.floor(height / 3);
    states.fill(1, third * width, (third + 1) * width);
    states.fill(3, 2 * third * width, (2 * third + 1) * width);
    const column = Math.floor(width / 3);
    for (let row = 0; row < states.length; row += width) {
      states[row + column] = 2;
      states[row + 2 * column] = 3;
    }
  };

  const neighborOf = (x: number, y: number) => {
    let right = 0;
    let down = 0;
    while (right === 0 && down === 0) {
      right = chance(3);
      down = chance(3);
    }
    // Opposite edges touch: to the left of column 0 is the last column.
    return wrap(y + down - 1, height) * width + wrap(x + right - 1, width);
  };

  const meet = (cell: number, neighbor: number) => {
    const state = states[cell] as number;
    const other = states[neighbor] as number;
    // A copy has one loss more than its source, and a source with 3 passes nothing on.
    if (state === 0 && other !== 0 && (losses[neighbor] as number) <= 2) {
      states[cell] = other;
      losses[cell] = (losses[neighbor] as number) + 1;
      return;
    }
    if (state !== 0 && other !== 0 && state !== other) {
      // Red (1) wins against blue (3): its own losses go down by one, those of blue go up.
      const won = other === preyOf(state) ? 1 : -1;
      losses[cell] = (losses[cell] as number) - won;
      losses[neighbor] = (losses[neighbor] as number) + won;
    }
    if ((losses[cell] as number) < 0) losses[cell] = 0;
    // A cell that was pushed past 3 as somebody's neighbor can change over only in its own turn,
    // to the state it meets then.
    if ((losses[cell] as number) > 3) {
      states[cell] = states[neighbor] as number;
      losses[cell] = 0;
    }
  };

  const grow = () => {
    for (let x = 0; x < width; x += 1) {
      for (let y = 0; y < height; y += 1) meet(y * width + x, neighborOf(x, y));
    }
    if (!randomDistortion) return;
    for (let cell = 0; cell < states.length; cell += 1) {
      // An intensity of 30 means 0.3 percent per cell and step. The new state is 1 to 3, so this
      // turns nothing dark.
      if (chance(10_000) < distortionIntensity) states[cell] = chance(3) + 1;
    }
  };

  return (pixels: Pixels, step: number) => {
    if (step === firstOfRound(step)) {
      sow();
      for (let grown = 0; grown < GROWN; grown += 1) grow();
    }
    grow();
    for (let cell = 0; cell < states.length; cell += 1) {
      pixels[cell] = colors[states[cell] as number] as number;
    }
  };
};

export const fractal = kind({
  stored,
  first: {
    randomDistortion: true,
    distortionIntensity: 30,
    speed: 1,
  },
  begin: chained(begin, framesPerStep, firstOfRound),
});
