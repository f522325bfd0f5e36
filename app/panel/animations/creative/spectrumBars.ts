import type { Chance } from '../chance';
import { chained, type Kind, kind } from '../Kind';
import { color, fields, real, type ValueOf } from '../stored';

/** The sound moves these, whatever speed a file has. */
const stored = fields({ speed: { read: () => 0, write: real.write }, color });
export type SpectrumParams = ValueOf<typeof stored>;

const BANDS = 16;
/** Frames between two sounds that are made up. */
const BEAT = 5;

interface Form {
  /** The level that fills the whole height. */
  readonly full: number;
  /** From the middle row up and down, instead of from the bottom up. */
  readonly isCentered: boolean;
}

/** The middle bands are the loudest, as in music. */
const madeUp = (chance: Chance, full: number, band: number) =>
  Math.ceil(chance(full) * (0.72 + 0.38 * Math.cos(((band + 1 - 8 - band / 8) * Math.PI) / 8)));

const begin = ({ full, isCentered }: Form) =>
  chained<SpectrumParams>(({ color }, { width, height, chance, spectrum }) => {
    let levels = new Int32Array(0);

    const listen = (step: number) => {
      const heard = spectrum();
      const isHeard = heard !== undefined && heard.length > 0;
      const count = isHeard ? heard.length : BANDS;
      const isNew = levels.length === 0;
      if (levels.length !== count) {
        const before = levels;
        levels = Int32Array.from({ length: count }, (_, band) => before[band] ?? 0);
      }
      if (!isHeard && step % BEAT !== 0) return;
      for (let band = 0; band < count; band += 1) {
        const level = isHeard ? (heard[band] as number) : madeUp(chance, full, band);
        levels[band] = isNew ? level : ((levels[band] as number) + level) / 2;
      }
    };

    return (pixels, step) => {
      listen(step);
      for (let column = 0; column < width; column += 1) {
        const level = levels[Math.floor((column * levels.length) / width)] as number;
        const bar = Math.min(height, Math.max(0, Math.ceil((level / full) * height)));
        for (let row = 0; row < height; row += 1) {
          const isLit = isCentered ? Math.abs(row - height / 2) <= bar / 2 : row >= height - bar;
          pixels[row * width + column] = isLit ? color : 0;
        }
      }
    };
  });

export const spectrumBars = (form: Form): Kind<SpectrumParams> =>
  kind({ stored, first: { speed: 0, color: 0xff00ff00 }, begin: begin(form) });
