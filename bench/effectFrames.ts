/*
 * Times two kinds of work on 64 × 64 pictures: drawing each regular pixel effect, and passing on a
 * picture in which one value has changed. Single runs vary, so both rely on medians. The effects
 * are then sorted by their medians, which gives the middle one and the slowest by name.
 */
import { newFrame } from '../app/base/leds';
import { simulatedSpectrum } from '../app/base/simulatedSpectrum';
import { changeFrom } from '../app/common/canvas/changes';
import { regularPixelEffects } from '../app/device/families/effectNames';
import { drawStrip, stripEffect } from '../app/light/picture/strip/stripEffect';
import type { Measurement } from './Figure';

const PIXELS = 64 * 64;
const FRAMES = 60;
const colors = { color: 0xffff8000, white: 0xffffffff };

/** Pictures of every effect that strips have built in, for a large panel. */
export const measureEffectFrames: Measurement = async () => {
  // Four bytes for each of the 4,096 pixels. The effects share this one buffer, so no allocation
  // is timed.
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
    {
      what: 'a pixel of a 64 × 64 picture is drawn: main thread, to hand it over',
      value: `${handOverTime().toFixed(3)} ms`,
      aim: 'under 0.1 ms',
    },
  ];
};

/** What a finger that draws costs the page sixty times a second, beside its own work. */
function handOverTime(): number {
  let picture = { ...newFrame({ width: 64, height: 64 }) };
  const times = Array.from({ length: 10 * FRAMES }, (_, step) => {
    const startedAt = performance.now();
    const pixels = picture.pixels.slice();
    // Moves on by 331 places each step and wraps at the end, so the changes are spread over the
    // picture.
    pixels[(step * 331) % pixels.length] = 255;
    const next = { ...picture, pixels };
    // Cloning does the copying that a message to another thread would cause.
    structuredClone(changeFrom(picture, next));
    // The next comparison starts from this picture, so it finds one step's change and not all of
    // them since the beginning.
    picture = next;
    return performance.now() - startedAt;
  });
  return median(times);
}

/**
 * Sorts the given array in place. With an even length it takes the upper of the two middle values,
 * index 30 of 60; an empty array gives NaN.
 */
const median = (times: number[]) =>
  times.sort((one, other) => one - other)[times.length >> 1] ?? Number.NaN;

/** The median of some frames, since the first ones are slower. */
function frameTime(name: string, pixels: Uint8ClampedArray): number {
  const effect = stripEffect({ name, colors, isMusic: false });
  const times = Array.from({ length: FRAMES }, (_, step) => {
    const startedAt = performance.now();
    drawStrip(effect, { step, spectrum: simulatedSpectrum(step), brightness: 1 }, pixels);
    return performance.now() - startedAt;
  });
  return median(times);
}
