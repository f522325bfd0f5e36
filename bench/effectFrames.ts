import { regularPixelEffects } from '../app/device/families/effectNames';
import { simulatedSpectrum } from '../app/light/picture/strip/simulatedSpectrum';
import { drawStrip, stripEffect } from '../app/light/picture/strip/stripEffect';
import type { Measurement } from './Figure';

const PIXELS = 64 * 64;
const FRAMES = 60;
const colors = { color: 0xffff8000, white: 0xffffffff };

/** Pictures of every effect that strips have built in, for a large panel. */
export const measureEffectFrames: Measurement = async () => {
  const pixels = new Uint8ClampedArray(PIXELS * 4);
  const times = regularPixelEffects
    .map((name) => ({ name, ms: frameTime(name, pixels) }))
    .sort((one, other) => one.ms - other.ms);
  const usual = times[times.length >> 1];
  const slowest = times.at(-1);
  return [
    {
      what: 'a 64 × 64 effect frame',
      value: `${usual?.ms.toFixed(2)} ms, ${slowest?.name} ${slowest?.ms.toFixed(2)} ms`,
      aim: 'under 1 ms',
    },
  ];
};

/** The median of some frames, since the first ones are slower. */
function frameTime(name: string, pixels: Uint8ClampedArray): number {
  const effect = stripEffect({ name, colors, isMusic: false });
  const times = Array.from({ length: FRAMES }, (_, step) => {
    const startedAt = performance.now();
    drawStrip(effect, { step, spectrum: simulatedSpectrum(step), brightness: 1 }, pixels);
    return performance.now() - startedAt;
  });
  return times.sort((one, other) => one - other)[FRAMES >> 1] ?? Number.NaN;
}
