import { compareStructural, computed, type IComputedValue } from 'mobx';
import { type Argb, argb } from '../../base/color';
import { simulatedSpectrum } from '../../base/simulatedSpectrum';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { LightState } from '../Light';
import { type LightAppearance, lightAppearance } from './lightAppearance';
import { shiningSides } from './lightOfSide';
import { drawStrip, stripEffect } from './strip/stripEffect';

const PLACES = 5;
const PIXELS = 60;
/** Of 255: what is darker counts as no light. */
const FAINTEST = 24;

/** Moments of the effect: at some of them a light that blinks or runs is dark. */
const steps = [0, 7, 16, 27, 40];
const sampleSpectrum = simulatedSpectrum(2);

const known = new WeakMap<
  LightState,
  { model: DeviceModel; colors: IComputedValue<readonly Argb[]> }
>();

/**
 * The colors that a port's light shows, from its one end to the other, each as bright as can be.
 * None while it is dark. Observers hear only of other colors, not of each step of the brightness.
 */
export function lightColors(lights: LightState, model: DeviceModel): readonly Argb[] {
  let kept = known.get(lights);
  if (kept?.model !== model) {
    kept = { model, colors: followColors(lights, model) };
    known.set(lights, kept);
  }
  return kept.colors.get();
}

type Look = Pick<LightAppearance, 'effect' | 'reversed'>;

function followColors(lights: LightState, model: DeviceModel) {
  const equals = compareStructural;
  const looks = computed<readonly Look[]>(
    () =>
      shiningSides(lights, model).map((side) => {
        const { effect, reversed } = lightAppearance(side, model);
        return { effect, reversed };
      }),
    { equals },
  );
  return computed(() => looks.get().flatMap(colorsOf), { equals });
}

function colorsOf({ effect: look, reversed }: Look): readonly Argb[] {
  const effect = stripEffect(look);
  const pixels = new Uint8ClampedArray(PIXELS * 4);
  const brightest = Array.from({ length: PLACES }, () => ({ level: -1, color: 0 }));
  for (const step of steps) {
    drawStrip(effect, { step, spectrum: sampleSpectrum, brightness: 1, reversed }, pixels);
    for (const [place, best] of brightest.entries()) {
      const at = Math.round((place / (PLACES - 1)) * (PIXELS - 1)) * 4;
      const [red = 0, green = 0, blue = 0] = pixels.subarray(at, at + 3);
      const level = Math.max(red, green, blue);
      if (level <= best.level) continue;
      const full = 255 / Math.max(level, 1);
      Object.assign(best, { level, color: argb(red * full, green * full, blue * full) });
    }
  }
  return brightest.flatMap(({ level, color }) => (level < FAINTEST ? [] : color));
}
