import { makeAutoObservable } from 'mobx';
import { logWarn } from '../../base/log';
import { type Preferences, preference } from '../../shell/preferences';
import { type Gradient, gradientOf, readStop, storedStop } from './SceneColorPresets';

const COUNT = 4;
/** Each gradient has four colors. */
const STOPS = 4;

const builtIn: readonly Gradient[] = [
  gradientOf(0xffff0000, 0xff00ff00, 0xff0000ff, 0xffff0000),
  gradientOf(0xffff0000, 0xffffff00, 0xff00ff00, 0xff00ffff),
  gradientOf(0xff00ffff, 0xff0000ff, 0xffff00ff, 0xffff0000),
  gradientOf(0xffff0000, 0xffffffff, 0xff000000, 0xffff0000),
];

/** Always the same, and the first thing to try when the colors have gone wrong. */
export const FIXED_GRADIENT = 0;

/** Gradients at hand for lights with four colors in each, kept on this phone for each model. */
export class GradientPresets {
  readonly #stored;

  constructor(model: number, preferences?: Preferences) {
    this.#stored = preference(`wembrel:diy_gradient_colors_${model}`, 'strings', [], preferences);
    makeAutoObservable(this);
    if (!this.#read()) this.#write(builtIn);
  }

  get gradients(): readonly Gradient[] {
    return this.#read() ?? builtIn;
  }

  replace(index: number, gradient: Gradient): void {
    if (index !== FIXED_GRADIENT) this.#write(this.gradients.with(index, gradient));
  }

  /** Nothing where a part is missing or can't be read. */
  #read(): readonly Gradient[] | undefined {
    const texts = this.#stored.get();
    if (texts.length !== COUNT * STOPS) return undefined;
    try {
      const stops = texts.map((text) => readStop(JSON.parse(text)));
      return builtIn.map((gradient, index) => {
        const start = index * STOPS;
        return index === FIXED_GRADIENT ? gradient : stops.slice(start, start + STOPS);
      });
    } catch (error) {
      logWarn('GradientPresets', `replaced by the built-in ones: ${error}`);
      return undefined;
    }
  }

  #write(gradients: readonly Gradient[]): void {
    this.#stored.keep(gradients.flat().map((stop) => JSON.stringify(storedStop(stop))));
  }
}
