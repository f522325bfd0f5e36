/*
 * Turns a look and a time into the RGB bytes of one panel frame. The drawing function of an effect
 * and its buffer of one color a pixel are kept between frames. For each frame the function fills
 * that buffer from the step and the spectrum of the moment, and the bytes are then taken from it,
 * dimmed by the brightness.
 */
import type { Engine, LedSize } from '../../../base/leds';
import { builtInEffect } from '../../../panel/animations/matrix/builtInEffect';
import { evenStops } from '../../../panel/animations/matrix/MatrixStage';
import { momentOf, type StripLook } from '../strip/LiveStrip';
import type { EffectLook } from '../strip/stripEffect';

interface Shown extends LedSize {
  readonly direction: StripLook['direction'];
  readonly draw: ReturnType<typeof builtInEffect>;
  readonly colors: Uint32Array;
}

/**
 * Keyed by the effect object itself, with one entry each: an equal copy starts afresh, and another
 * size or direction replaces what was kept.
 */
const known = new WeakMap<EffectLook, Shown>();

function shownOf({ effect, direction }: StripLook, { width, height }: LedSize): Shown {
  const before = known.get(effect);
  if (before?.width === width && before.height === height && before.direction === direction) {
    return before;
  }
  const { name, isMusic, colors } = effect;
  // An empty list counts as no choice, so the effect has at least one color.
  const chosen = colors.chosen?.length ? colors.chosen : [colors.color];
  const look = { name, isMusic, direction, colors: chosen, stops: evenStops(chosen) };
  const shown = {
    width,
    height,
    direction,
    draw: builtInEffect(look, { width, height }),
    colors: new Uint32Array(width * height),
  };
  known.set(effect, shown);
  return shown;
}

/** What a matrix shows while it plays one of its own effects. Dark without a look. */
export const matrixLook: Engine<StripLook | undefined> = (look, size, time, pixels) => {
  if (!look) {
    pixels.fill(0);
    return;
  }
  const { draw, colors } = shownOf(look, size);
  const { step, spectrum, brightness } = momentOf(look, time);
  draw(colors, step, spectrum);
  // `at` counts pixels and `to` bytes. 0xffff8000 at brightness 0.5 gives 127.5, 64 and 0; alpha
  // is dropped.
  for (let at = 0, to = 0; at < colors.length; at += 1, to += 3) {
    const color = colors[at] as number;
    pixels[to] = ((color >>> 16) & 255) * brightness;
    pixels[to + 1] = ((color >>> 8) & 255) * brightness;
    pixels[to + 2] = (color & 255) * brightness;
  }
};
