import type { NewCanvas } from '../Kind';

export type Context = OffscreenCanvasRenderingContext2D | CanvasRenderingContext2D;

/** How a letter is stretched and moved a little, so that its strokes fill whole lights. */
export interface Fit {
  readonly stretch: number;
  readonly shift: number;
}

export const AS_IT_IS: Fit = { stretch: 1, shift: 0 };

/** Those that change a letter the least come first: they are taken if several are equally sharp. */
const fits: readonly Fit[] = [1, 0.95, 1.05, 0.9, 1.1].flatMap((stretch) =>
  [0, 0.25, -0.25, 0.5].map((shift) => ({ stretch, shift })),
);

/** How much of a letter is neither here nor there: lights can't be half covered. */
function blurIn(data: Uint8ClampedArray, left: number, width: number, line: number): number {
  let blur = 0;
  for (let start = left; start * 4 < data.length; start += line) {
    for (let at = start; at < start + width; at += 1) {
      const cover = data[at * 4 + 3] as number;
      blur += Math.min(cover, 255 - cover);
    }
  }
  return blur;
}

const known = new Map<string, Fit>();
/** Of letters in all their sizes; more would be kept for nobody. */
const MOST_KNOWN = 4000;

/** Finds for each letter of a font how it gets sharp. `size` is how high the font is. */
export function sharpLetters(font: string, size: number, newCanvas: NewCanvas) {
  const place = 2 * size + 4;
  const line = fits.length * place;
  let context: Context | undefined;

  function findFit(letter: string): Fit {
    context ??= newCanvas(line, 2 * size)?.getContext('2d') as Context;
    context.font = font;
    context.resetTransform();
    context.clearRect(0, 0, line, 2 * size);
    for (const [index, { stretch, shift }] of fits.entries()) {
      context.setTransform(stretch, 0, 0, 1, index * place + 2 + shift, Math.round(1.4 * size));
      context.fillText(letter, 0, 0);
    }
    const { data } = context.getImageData(0, 0, line, 2 * size);
    const blurs = fits.map((_, index) => blurIn(data, index * place, place, line));
    return fits[blurs.indexOf(Math.min(...blurs))] ?? AS_IT_IS;
  }

  return (letter: string): Fit => {
    const key = `${font} ${letter}`;
    const fit = known.get(key) ?? findFit(letter);
    if (known.size > MOST_KNOWN) known.clear();
    known.set(key, fit);
    return fit;
  };
}

/** How much a font is stretched upwards, so that small letters and capitals end with whole lights. */
export function sharpHeight(context: Context): number {
  const heights = ['x', 'H'].map((letter) => context.measureText(letter).actualBoundingBoxAscent);
  const offBy = (stretch: number) =>
    heights.reduce(
      (sum, height) => {
        const stretched = height * stretch;
        return sum + Math.abs(stretched - Math.round(stretched));
      },
      Math.abs(stretch - 1),
    );
  let best = 1;
  for (let step = 1; step <= 12; step += 1) {
    for (const stretch of [1 + step / 100, 1 - step / 100]) {
      if (offBy(stretch) < offBy(best)) best = stretch;
    }
  }
  return best;
}
