/*
 * Sends fading lines across the panel, one after the other in each lane, which is a column or a
 * row depending on the direction. With every step, `shift` moves the whole picture by one light;
 * then only the entry edge is painted, from how far each lane's object has come in. Both `pixels`
 * and `lanes` carry over, so no step may be left out, and `chained` sees to that.
 */
import { enumeration } from '../../../base/enumeration';
import { randomColor } from '../chance';
import { rgb } from '../colors';
import { chained, framesPerStep, kind, type Pixels, type Stage, sinceStep } from '../Kind';
import { bool, clamped, codeOf, color, fields, or, real, type ValueOf } from '../stored';

const FallDirection = enumeration('FallDirection', { top: 0, bottom: 1, left: 2, right: 3 });

const stored = fields({
  lineLength: clamped(1, 50),
  magnitude: clamped(1, 100),
  direction: codeOf(FallDirection),
  color,
  useRandomColor: bool,
  randomColorInterval: clamped(1, 60),
  speed: or(1, real),
});
type FallingObjectParams = ValueOf<typeof stored>;

/**
 * Not 0, which means that the first pixel of an object is due.
 */
const NONE = -1;

/**
 * In steps. Then all lanes are free: where objects follow each other closely, those of two pictures would stay apart for
 * ever.
 */
const ROUND = 500;

const begin = (parameters: FallingObjectParams, { width, height, chance }: Stage) => {
  const { magnitude, direction, useRandomColor, randomColorInterval } = parameters;
  const length = Math.max(1, parameters.lineLength);
  const isUpright = direction === 'top' || direction === 'bottom';
  /** How many pixels of each lane's object have come in. */
  const lanes = new Int32Array(isUpright ? width : height).fill(NONE);
  let color = useRandomColor ? randomColor(chance) : parameters.color;

  /** All move on by one; what is left over at the edge is painted anew. */
  const shift = (pixels: Pixels) => {
    const by = isUpright ? width : 1;
    // When rows move sideways, lights slip into the neighboring row, but only onto the entry edge,
    // which is painted right after.
    if (direction === 'top' || direction === 'left') pixels.copyWithin(0, by);
    else pixels.copyWithin(by, 0, pixels.length - by);
  };
  const entryOf = {
    top: (lane: number) => (height - 1) * width + lane,
    bottom: (lane: number) => lane,
    left: (lane: number) => (lane + 1) * width - 1,
    right: (lane: number) => lane * width,
  }[direction];
  // The first pixel is the brightest: with a length of 20, a channel of 255 loses 12 per step and
  // ends at 15.
  const fading = (channel: number, step: number) =>
    Math.max(0, channel - step * Math.trunc(channel / length));

  return (pixels: Pixels, number: number) => {
    if (useRandomColor && number % (randomColorInterval + 1) === 0) color = randomColor(chance);
    if (number % ROUND === 0) lanes.fill(NONE);
    shift(pixels);
    for (let lane = 0; lane < lanes.length; lane += 1) {
      // Drawn for busy lanes too, so that the lanes after them get the same numbers either way.
      const isNext = chance(100) < magnitude;
      let step = lanes[lane] as number;
      if (step === NONE && isNext) step = 0;
      pixels[entryOf(lane)] =
        step === NONE
          ? 0
          : rgb(
              fading((color >>> 16) & 255, step),
              fading((color >>> 8) & 255, step),
              fading(color & 255, step),
            );
      // Steps run from 0 to `length`, so a length of 20 paints 21 pixels.
      lanes[lane] = step === NONE || step === length ? NONE : step + 1;
    }
  };
};

export const fallingObject = kind({
  stored,
  first: {
    lineLength: 20,
    magnitude: 1,
    direction: 'bottom',
    color: 0xff0000ff,
    useRandomColor: false,
    randomColorInterval: 50,
    speed: 1,
  },
  begin: chained(begin, framesPerStep, sinceStep(ROUND)),
});
