/*
 * Adds up three sine waves for each light and uses the sum as a place in a table of colors.
 * Whatever doesn't change with time, the colors and the waves along columns and rows, is computed
 * once at the start, and a frame only scales and shifts it. Pictures depend on the frame number
 * alone.
 */
import { type Begin, kind } from '../Kind';
import { fields, number, or, real, type ValueOf } from '../stored';
import { wheelColor } from './fades';

const stored = fields({
  stepWidth: number,
  cellWidth: number,
  cellHeight: number,
  speed: or(1, real),
});
type PlasmaParams = ValueOf<typeof stored>;

const COLORS = 1535;

/** The waves take 3, 25 and 30 turns until all of them are where they were. */
const ROUND = 1000 * Math.PI;

const stepOf = ({ speed }: PlasmaParams) => Math.ceil(8 * speed);

const begin: Begin<PlasmaParams> = (parameters, { width, height }) => {
  const { cellWidth, cellHeight } = parameters;
  const palette = Uint32Array.from({ length: COLORS }, (_, at) => wheelColor(at));
  const anglesOf = (count: number, cell: number) =>
    Float64Array.from({ length: count }, (_, at) => 25 + ((at + 1) * cell) / 10);
  const across = anglesOf(width, cellWidth);
  const down = anglesOf(height, cellHeight);
  const acrossWave = across.map(Math.sin);
  const downWave = down.map(Math.sin);
  return (pixels, frame) => {
    const time = stepOf(parameters) * (frame + 1);
    const acrossStrength = Math.sin(time * 0.006);
    const downStrength = Math.sin(time * -0.06);
    for (let y = 0, at = 0; y < height; y += 1) {
      // The 3 lifts the sum of three waves, each from -1 to 1, into 0 to 6, so the index below
      // can't be negative.
      const row = 3 + (downWave[y] as number) * downStrength;
      const angle = (down[y] as number) + time / 20;
      for (let x = 0; x < width; x += 1, at += 1) {
        const sum =
          row +
          (acrossWave[x] as number) * acrossStrength +
          Math.sin((across[x] as number) + angle);
        // A sum of 6 would give 1536, past the end of the table, hence the limit of 1534.
        pixels[at] = palette[Math.min(COLORS - 1, Math.trunc(256 * sum))] as number;
      }
    }
  };
};

export const plasma = kind({
  stored,
  first: { stepWidth: 80, cellWidth: 4, cellHeight: 4, speed: 1 },
  begin,
  // At speed 1 this is 3141.6 / 8, rounded up to 393 frames.
  cycle: (parameters) => Math.ceil(ROUND / Math.max(1, stepOf(parameters))),
});
