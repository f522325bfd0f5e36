import { makeAutoObservable } from 'mobx';
import type { Argb } from '../../base/color';
import type { GradientStop } from '../../device/records/Lfx';
import { FIXED_GRADIENT, type GradientPresets } from '../presets/GradientPresets';
import { gradientMarks, shownGradient } from './gradientLook';
import type { OwnColors } from './OwnColors';
import type { StripDrawing, StripMark } from './StripDrawing';

/** The light keeps the first one by itself. */
const BUILT_IN_NUMBER = 0;

/** A gradient of as many colors as the light has places for; some are kept at hand. */
export class PresetGradient implements StripDrawing {
  readonly #colors: OwnColors;
  readonly presets: GradientPresets;
  /** What is changed now is kept there, too. */
  edited: number | undefined = undefined;

  constructor(colors: OwnColors, presets: GradientPresets) {
    this.#colors = colors;
    this.presets = presets;
    makeAutoObservable(this, { presets: false });
  }

  get stops(): readonly GradientStop[] {
    return this.#colors.stops;
  }

  get pixels(): readonly Argb[] {
    return shownGradient(this.stops);
  }

  get marks(): readonly StripMark[] {
    return gradientMarks(this.stops, () => false);
  }

  partOf(): undefined {
    return undefined;
  }

  markAt(place: number): number {
    return Math.round(place * (this.stops.length - 1));
  }

  /** The second tap lets go of it: what is changed then is only for the light. */
  choose(index: number): void {
    this.edited = index === this.edited || index === FIXED_GRADIENT ? undefined : index;
    const gradient = this.presets.gradients[index];
    if (!gradient) return;
    this.#colors.sendStops(gradient, index === FIXED_GRADIENT ? BUILT_IN_NUMBER : undefined);
  }

  setColor(index: number, color: Argb): void {
    const stop = this.stops[index];
    if (!stop) return;
    const stops = this.stops.with(index, { ...stop, color });
    this.#colors.sendStops(stops);
    if (this.edited !== undefined) this.presets.replace(this.edited, stops);
  }
}
