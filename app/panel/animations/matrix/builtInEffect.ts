import type { Argb, ColorStop } from '../../../base/color';
import type { LedSize } from '../../../base/leds';
import type { LfxDirection } from '../../../device/enumerations';
import type { Pixels, Spectrum } from '../Kind';
import { effects, musicEffects, plain } from './effects';
import { type MatrixStage, tonesOf } from './MatrixStage';

export interface MatrixLook {
  readonly name: string;
  readonly isMusic: boolean;
  /** None where there is only one. */
  readonly direction: LfxDirection | undefined;
  /** As they were chosen. */
  readonly colors: readonly Argb[];
  /** The same colors with their places in a gradient, from 0 to 255. */
  readonly stops: readonly ColorStop[];
}

/** Draws an effect that a matrix has built in, as far as it has run. An unknown one is a plain color. */
export function builtInEffect(look: MatrixLook, { width, height }: LedSize) {
  const { name, isMusic, direction, colors, stops } = look;
  const stage: MatrixStage = {
    width,
    height,
    direction,
    colors,
    tones: tonesOf(stops),
    x: 0,
    y: 0,
    steps: 0,
    spectrum: [],
  };
  const effect = ((isMusic ? musicEffects : effects)[name] ?? plain)(stage);
  return (pixels: Pixels, steps: number, spectrum: Spectrum): void => {
    stage.steps = steps;
    stage.spectrum = spectrum;
    effect.begin?.();
    for (let row = 0, at = 0; row < height; row += 1) {
      stage.y = row + 0.5 - height / 2;
      for (let column = 0; column < width; column += 1, at += 1) {
        stage.x = column + 0.5 - width / 2;
        pixels[at] = effect.light();
      }
    }
  };
}
