import { BLACK, mixColors } from '../../../base/color';
import { type Begin, type Kind, kind, type Stage } from '../Kind';
import { type TextFrame, textFrame } from './textFrame';
import { textGradients } from './textGradients';
import { storedText, type TextParams } from './textSettings';

/** A text moves in tenths of a light, so that sums stay exact. */
const TENTHS = 10;

interface Path {
  /** The first light of the text that the panel shows, in tenths: from before it to behind it. */
  readonly start: number;
  readonly end: number;
  readonly step: number;
}

const isUpright = ({ direction }: TextParams) => direction === 'top' || direction === 'bottom';

function pathOf(parameters: TextParams, pace: number, text: TextFrame, stage: Stage): Path {
  const [shown, length] = isUpright(parameters)
    ? [stage.height, text.height]
    : [stage.width, text.width];
  return {
    start: -shown * TENTHS,
    end: length * TENTHS,
    step: pace * Math.max(1, Math.round(parameters.speed * TENTHS)),
  };
}

/** A text that stands, or runs across the panel; `pace` is how many tenths it moves at least. */
const begin =
  (pace: number): Begin<TextParams> =>
  (parameters, stage) => {
    const { width, height } = stage;
    const { direction, backAndForth } = parameters;
    const background = parameters.backgroundColor ?? BLACK;
    const frame = textFrame(parameters, stage, stage.newCanvas);
    const tones = tonesOf(parameters, stage);
    const { start, end, step } = pathOf(parameters, pace, frame, stage);
    const isMoving = direction !== 'none';
    const runsUp = isUpright(parameters);
    let isForward = direction === 'left' || direction === 'top';
    let place = isForward ? start : end;
    let moved = 0;

    const move = () => {
      place += isForward ? step : -step;
      const isDone = isForward ? place >= end : place <= start;
      if (!isDone) return;
      if (backAndForth) isForward = !isForward;
      else place = isForward ? start : end;
    };

    return (pixels, number) => {
      for (; isMoving && moved < number; moved += 1) move();
      const shift = isMoving ? (isForward ? Math.floor : Math.ceil)(place / TENTHS) : 0;
      const across = runsUp ? 0 : shift;
      const down = runsUp ? shift : 0;
      for (let row = 0, at = 0; row < height; row += 1) {
        const y = row + down;
        for (let column = 0; column < width; column += 1, at += 1) {
          const x = column + across;
          const isText = x >= 0 && x < frame.width && y >= 0 && y < frame.height;
          const color = isText ? (frame.pixels[y * frame.width + x] as number) & 0xffffff : 0;
          if (color === 0) pixels[at] = background;
          else if (tones && color === 0xffffff) pixels[at] = tones[runsUp ? row : column] as number;
          else pixels[at] = color;
        }
      }
    };
  };

/** The gradient's color of each row or column of the panel: the text runs through it. */
function tonesOf(parameters: TextParams, { width, height }: Stage): Uint32Array | undefined {
  const colors = textGradients[parameters.gradientId ?? -1];
  if (!colors) return undefined;
  const length = isUpright(parameters) ? height : width;
  return Uint32Array.from({ length }, (_, at) => {
    const place = length > 1 ? (at / (length - 1)) * (colors.length - 1) : 0;
    const from = Math.floor(place);
    return mixColors(
      colors[from] as number,
      colors[from + 1] ?? (colors[from] as number),
      place - from,
    );
  });
}

/** Frames until the panel is full of text. */
const best =
  (pace: number) =>
  (parameters: TextParams, stage: Stage): number => {
    const { direction } = parameters;
    if (direction === 'none') return 0;
    const frame = textFrame(parameters, stage, stage.newCanvas);
    const { start, end, step } = pathOf(parameters, pace, frame, stage);
    const isForward = direction === 'left' || direction === 'top';
    return Math.ceil((isForward ? -start : end) / step);
  };

/** Frames until the text begins anew. */
const cycle =
  (pace: number) =>
  (parameters: TextParams, stage: Stage): number => {
    if (parameters.direction === 'none') return 1;
    const frame = textFrame(parameters, stage, stage.newCanvas);
    const { start, end, step } = pathOf(parameters, pace, frame, stage);
    return Math.ceil((end - start) / step) * (parameters.backAndForth ? 2 : 1);
  };

const first: TextParams = {
  text: 'Hello',
  fontSize: 12,
  fontFamily: undefined,
  position: 0,
  color: 0xffffffff,
  gradientId: undefined,
  backgroundColor: undefined,
  bold: false,
  italic: false,
  speed: 0.5,
  direction: 'left',
  backAndForth: false,
};

const textOf = (pace: number, family?: string): Kind<TextParams> => {
  const written = (text: TextParams) => (family ? { ...text, fontFamily: family } : text);
  return kind({
    stored: storedText,
    first,
    begin: (text, stage) => begin(pace)(written(text), stage),
    cycle: (text, stage) => cycle(pace)(written(text), stage),
    best: (text, stage) => best(pace)(written(text), stage),
    // A text that stands still has nowhere to turn back.
    along: (text, changes) =>
      ({ ...text, ...changes }).direction === 'none' ? { backAndForth: false } : {},
  });
};

/** All letters are equally wide, whatever font it names. */
export const text = textOf(2, 'Monospace');
export const dotMatrixText = textOf(1);
