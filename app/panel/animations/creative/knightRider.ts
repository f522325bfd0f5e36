/*
 * Lights a band of rows around the middle, where a bright segment runs to the right end and back
 * and fades out behind itself. The length of the round trip is worked out once from the width; a
 * picture then follows from the frame number alone, so frames can be drawn in any order. The cycle
 * uses the same count of segments, so both must change together.
 */
import { wrap } from '../../../base/interpolation';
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

/** Steps from one end to the other and back. */
const roundOf = (segments: number) => Math.max(1, 2 * (segments - 1));

/** A light that sweeps from side to side and draws a tail behind it. */
const begin: Begin<KnightRiderParams> = (parameters, { width, height }) => {
  const { color } = parameters;
  const segmentLength = Math.max(1, parameters.segmentLength);
  const lineLength = Math.max(1, parameters.lineLength);
  const round = roundOf(segmentsOf(parameters, width));
  const band = Math.max(0, Math.min(height, parameters.lineCount));
  // Of 16 rows and a lineCount of 2 this makes 7, so rows 7 and 8 are lit.
  const firstRow = (height - band) >> 1;

  return (pixels, frame) => {
    const step = Math.floor((frame + 1) / framesPerStep(parameters)) - 1;
    pixels.fill(0);
    // With 4 segments a round has 6 steps. At step 5, segment 1 gets min(4, 0) = 0, as the light
    // is there on its way back, while segment 3 gets 2.
    for (let column = 0; column < width; column += 1) {
      const segment = Math.floor(column / segmentLength);
      // The light was there on its way to the right, or back.
      const ago = Math.min(wrap(step - segment, round), wrap(step + segment, round));
      const shown = dimmed(color, Math.max(0, lineLength - ago), lineLength);
      for (let row = firstRow; row < firstRow + band; row += 1)
        pixels[row * width + column] = shown;
    }
  };
};

const cycle = (parameters: KnightRiderParams, { width }: { width: number }): number =>
  roundOf(segmentsOf(parameters, width)) * framesPerStep(parameters);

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
