import { dimmed } from '../colors';
import { type Begin, framesPerStep, kind } from '../Kind';
import { color, fields, number, or, real, type ValueOf } from '../stored';

const stored = fields({
  lineLength: number,
  lineCount: number,
  segmentLength: number,
  color,
  speed: or(1, real),
});
type KnightRiderParams = ValueOf<typeof stored>;

const segmentsOf = ({ segmentLength }: KnightRiderParams, width: number) =>
  Math.ceil(width / Math.max(1, segmentLength));

/** A light that sweeps from side to side and draws a tail behind it. */
const begin: Begin<KnightRiderParams> = (parameters, { width, height }) => {
  const { color } = parameters;
  const segmentLength = Math.max(1, parameters.segmentLength);
  const lineLength = Math.max(1, parameters.lineLength);
  const levels = Int32Array.from({ length: segmentsOf(parameters, width) }, (_, segment) =>
    Math.max(0, lineLength - segment),
  );
  const band = Math.max(0, Math.min(height, parameters.lineCount));
  const firstRow = (height - band) >> 1;
  const round = Math.max(2, 2 * (levels.length - 1));
  let head = 0;
  let way = 1;
  let done = 0;

  const sweep = () => {
    for (let segment = 0; segment < levels.length; segment += 1) {
      levels[segment] = Math.max(0, (levels[segment] as number) - 1);
    }
    levels[head] = lineLength;
    head += way;
    if (head >= levels.length - 1) way = -1;
    if (head < 1) way = 1;
  };

  return (pixels, frame) => {
    const steps = Math.floor((frame + 1) / framesPerStep(parameters));
    // Once the first tail has gone, all rounds are alike.
    const rounds = Math.floor((steps - done - lineLength) / round) - 1;
    if (rounds > 0) done += rounds * round;
    for (; done < steps; done += 1) sweep();
    pixels.fill(0);
    if (steps === 0) return;
    for (let column = 0; column < width; column += 1) {
      const level = levels[Math.floor(column / segmentLength)] as number;
      const shown = dimmed(color, level, lineLength);
      for (let row = firstRow; row < firstRow + band; row += 1)
        pixels[row * width + column] = shown;
    }
  };
};

/** There and back. */
const cycle = (parameters: KnightRiderParams, { width }: { width: number }): number =>
  Math.max(1, 2 * (segmentsOf(parameters, width) - 1)) * framesPerStep(parameters);

export const knightRider = kind({
  stored,
  first: {
    lineLength: 10,
    lineCount: 2,
    segmentLength: 1,
    color: 0xffff0000,
    speed: 1,
  },
  begin,
  cycle,
});
