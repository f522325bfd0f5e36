import type { Engine } from '../../../base/leds';
import { momentOf, type StripLook } from '../strip/LiveStrip';
import { drawStrip, type EffectLook, type StripEffect, stripEffect } from '../strip/stripEffect';

/** Places along the strip that is laid out on the panel. */
const PLACES = 64;

/** Where on the strip a light of the panel lies, from 0 to 1; the panel goes from -1 to 1 each way. */
type Way = (x: number, y: number) => number;

const across: Way = (x) => (1 + x) / 2;
/** Each column begins somewhere else. */
const rain: Way = (x, y) => ((1 + y) / 2 + Math.abs(Math.sin(999 * x))) % 1;
const diagonal: Way = (x, y) => (2 + x + y) / 4;
/** These begin in the middle of the strip, where effects that grow outward do. */
const circle: Way = (x, y) => (1 + Math.hypot(x, y) / Math.SQRT2) / 2;
const diamond: Way = (x, y) => (2 + Math.abs(x) + Math.abs(y)) / 4;
const hyperbola: Way = (x, y) => (1 + Math.abs(x * y)) / 2;
const clouds: Way = (x, y) => 0.5 + (x + Math.sin(3 * y + 2 * x)) / 4;
const helix: Way = (x, y) => 0.5 + (y + 0.6 * Math.sin(4 * x)) / 3.2;

const ways: Readonly<Record<string, Way>> = {
  Soap: clouds,
  Palette: clouds,
  Plasmaball: clouds,
  Hiphotic: clouds,
  Metaballs: clouds,
  'Diagonal Fade': diagonal,
  'Diamond Fade': diamond,
  Squaredswirl: diamond,
  'Hyper Fade': hyperbola,
  'Circle Fade': circle,
  BlackHole: circle,
  ColoredBursts: circle,
  'Horiz DNA': helix,
  'Vert DNA': (x, y) => helix(y, x),
  Matrix: rain,
};

const effects = new WeakMap<EffectLook, StripEffect>();

function effectOf(look: EffectLook): StripEffect {
  const effect = effects.get(look) ?? stripEffect(look);
  effects.set(look, effect);
  return effect;
}

const strip = new Uint8ClampedArray(PLACES * 4);

/** An effect of a panel, made of one for strips that is bent over it. Dark without a look. */
export const matrixEffect: Engine<StripLook | undefined> = (look, size, time, pixels) => {
  if (!look) {
    pixels.fill(0);
    return;
  }
  const { width, height } = size;
  const wayOf = ways[look.effect.name] ?? across;
  drawStrip(effectOf(look.effect), momentOf(look, time), strip);
  for (let row = 0, at = 0; row < height; row += 1) {
    const y = (2 * row + 1) / height - 1;
    for (let column = 0; column < width; column += 1, at += 3) {
      const place = wayOf((2 * column + 1) / width - 1, y);
      const from = Math.min(PLACES - 1, Math.max(0, Math.floor(place * PLACES))) * 4;
      pixels[at] = strip[from] as number;
      pixels[at + 1] = strip[from + 1] as number;
      pixels[at + 2] = strip[from + 2] as number;
    }
  }
};
