/*
 * Computes the color of one pixel at one moment, for every movement that an effect name can stand
 * for. `drawStrip` gets a shader through `stripEffect`, which looks it up in the table at the end,
 * and calls it pixel by pixel with the same ink. A shader first takes a color from the palette,
 * which overwrites the ink, and then dims it; the other way round the dimming would be lost.
 * Nothing is remembered between calls: movement comes from `step`, mostly as `step - pixel`, and
 * randomness from a hash of place and time.
 */
import { WHITE } from '../../../base/color';
import { wrap } from '../../../base/interpolation';
import { dim, type Ink, type StripPalette, setInk } from './stripPalette';

/** The moment that is drawn. */
export interface StripStage {
  /** Pixels of one run of the effect. */
  length: number;
  /** Steps since the effect began; one step moves a running effect by one pixel. */
  step: number;
  palette: StripPalette;
  /** 16 sound levels from low to high, 0 to 255 each. */
  spectrum: readonly number[];
}

/** Gives one pixel its color: a pure function of the place and the moment. */
export type StripShader = (pixel: number, stage: StripStage, ink: Ink) => void;

/** The same "random" number from 0 to 1 for the same pair, so that any moment can be drawn alone. */
function chance(a: number, b = 0): number {
  // Rounding down gives all fractions of a number the same result. `Math.imul` keeps the low 32
  // bits, which a plain product of such size would lose.
  let hash =
    Math.imul(Math.floor(a) + 0x9e37, 0x85ebca6b) ^ Math.imul(Math.floor(b) + 1, 0xc2b2ae35);
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  hash = Math.imul(hash ^ (hash >>> 12), 0x297a2d39);
  // The unsigned shift removes the sign, so the result can be 0 but stays below 1.
  return ((hash ^ (hash >>> 15)) >>> 0) / 2 ** 32;
}

/**
 * Swings between 0 and 1 once per turn: 0.5 at 0, 1 at 0.25 and 0 at 0.75.
 */
const wave = (turn: number) => 0.5 + 0.5 * Math.sin(turn * 2 * Math.PI);

/** A pulse that starts bright and fades out while `turn` goes from 0 to 1. */
const fading = (turn: number) => (1 - turn) ** 2;

/**
 * The mean of the levels from `from` up to, but without, `to`, where 96 already counts as full: a
 * mean of 48 gives 0.5. Missing levels count as silence. `to` must be greater than `from`.
 */
function loudness(spectrum: readonly number[], from = 0, to = 16): number {
  let sum = 0;
  for (let band = from; band < to; band++) sum += spectrum[band] ?? 0;
  return Math.min(1, sum / (to - from) / 96);
}

/** Mirrors a strip around its middle, so that what runs along it runs out of the middle. */
const fromMiddle = (pixel: number, length: number) => Math.abs(pixel - (length - 1) / 2) * 2;

/**
 * The whole palette lies once along the run. At step 15 its beginning has moved to pixel 15.
 */
const flow: StripShader = (pixel, { length, step, palette }, ink) =>
  palette.blend((pixel - step) / length, ink);

/** One bright head with a tail; `gap` is how much longer than the strip its way is. */
function comet(tailShare: number, heads = 1, gap = 0): StripShader {
  return (pixel, { length, step, palette }, ink) => {
    // With a length of 100 and a gap of 0.2 the way is 120, so the head is out of sight for 20
    // steps.
    const way = (length * (1 + gap)) / heads;
    const behind = wrap(step - pixel, way);
    // Changes exactly where `behind` starts again, so a head and its tail share one color and the
    // next head takes the next. Length 100, step 130 and pixel 20 give lap 1 and 10 pixels behind
    // the head, without a gap.
    const lap = Math.floor((step - pixel) / way);
    const tail = Math.max(2, length * tailShare);
    palette.pick(lap, ink);
    dim(ink, behind < tail ? fading(behind / tail) : 0);
  };
}

/** A comet whose tail breaks up into sparks. */
const meteor: StripShader = (pixel, stage, ink) => {
  const { length, step, palette } = stage;
  const way = length * 1.5;
  const behind = wrap(step - pixel, way);
  const lap = Math.floor((step - pixel) / way);
  const tail = Math.max(3, length * 0.6);
  // The head itself doesn't flicker. Behind it a pixel keeps its spark for three steps, and the
  // lap shifts the draw so that the next meteor breaks up differently.
  const spark = behind < 2 ? 1 : chance(pixel, lap * 31 + Math.floor(behind / 3));
  palette.pick(lap, ink);
  dim(ink, behind < tail ? fading(behind / tail) * spark : 0);
};

/**
 * Each color fills an equal part: three colors on 60 pixels take 20 each.
 */
const segments: StripShader = (pixel, { length, step, palette }, ink) =>
  palette.pick(((pixel - step) / length) * Math.max(palette.size, 2), ink);

/** Lit parts of equal length with dark ones between them. */
function spinning(parts: number, share: number): StripShader {
  return (pixel, { length, step, palette }, ink) => {
    const part = Math.max(2, length / parts);
    const place = wrap(pixel - step, part);
    const size = Math.max(1, part * share);
    palette.pick((pixel - step) / part, ink);
    // The pixel after the lit part gets up to 0.4, which softens the edge. With 60 pixels, three
    // parts and a share of 0.6, 12 of 20 pixels are lit, the next has 0.4 and the other 7 are
    // dark.
    dim(ink, place < size ? 1 : Math.max(0, 1 - (place - size)) * 0.4);
  };
}

const waves: StripShader = (pixel, { length, step, palette }, ink) => {
  const turn = (pixel - step) / length;
  palette.blend(turn * (palette.size > 1 ? 1 : 0), ink);
  // Two colors already make a wave by blending into each other. Other palettes get two bright
  // crests per run, squared to make them narrower, over a ground of 0.06.
  if (palette.size !== 2) dim(ink, 0.06 + 0.94 * wave(turn * 2) ** 2);
};

const snake: StripShader = (pixel, { length, step, palette }, ink) => {
  const behind = wrap(step - pixel, length);
  const body = length * 0.7;
  // Spreads the palette once from head to tail. With 100 pixels and three colors, 30 behind the
  // head gives 1.29, the second color.
  palette.pick((behind / body) * palette.size, ink);
  if (behind >= body) dim(ink, 0);
};

const gradualSnake: StripShader = (pixel, { length, step, palette }, ink) => {
  const behind = wrap(step - pixel, length);
  const body = length * 0.75;
  // Only half a turn, because a full one would blend back to the first color. Two colors thus run
  // from the first at the head to the second at the tail.
  palette.blend(Math.min(behind / body, 0.999) / 2, ink);
  dim(ink, behind < body ? 1 - 0.7 * (behind / body) : 0);
};

/**
 * Each pixel has its own period of 24 to 64 steps and its own offset, and lights up in about 40 %
 * of its periods. The sine is 0 at both ends of a period, so a change between lit and dark never
 * jumps.
 */
function twinkle(pixel: number, step: number): number {
  const period = 24 + 40 * chance(pixel);
  const time = step + period * chance(pixel, 7);
  const lit = chance(pixel, Math.floor(time / period)) < 0.4;
  return lit ? Math.sin((wrap(time, period) / period) * Math.PI) ** 3 : 0;
}

const stars: StripShader = (pixel, { step, palette }, ink) => {
  palette.pick(chance(pixel, Math.floor(step / 64)) * palette.size, ink);
  dim(ink, twinkle(pixel, step));
};

const backgroundStars: StripShader = (pixel, { step, palette }, ink) => {
  const level = twinkle(pixel, step);
  palette.pick(0, ink);
  dim(ink, 0.22);
  // Copied before the next `pick` overwrites the ink. The star color is then mixed over this
  // dimmed ground by `level`.
  const { r, g, b } = ink;
  if (palette.size > 1) palette.pick(1, ink);
  else palette.pick(0, ink);
  ink.r = r + (ink.r - r) * level;
  ink.g = g + (ink.g - g) * level;
  ink.b = b + (ink.b - b) * level;
};

const fire: StripShader = (pixel, { length, step, palette }, ink) => {
  const place = pixel / 2.5;
  const at = Math.floor(place);
  const time = step / 4;
  const moment = Math.floor(time);
  // Random values belong to cells of 2.5 pixels and 4 steps. Blending between neighboring cells
  // here, and between two moments below, keeps the flames from jumping.
  const flickerAt = (when: number) => {
    const here = chance(at, when);
    return here + (chance(at + 1, when) - here) * (place - at);
  };
  const now = flickerAt(moment);
  const flicker = now + (flickerAt(moment + 1) - now) * (time - moment);
  // Cools down along the strip to a quarter at its end. A heat of 0.6 gives turn 0.2 and
  // brightness 0.72 below.
  const heat = Math.max(0, 1 - (pixel / length) * 0.75) * (0.45 + 0.75 * flicker);
  palette.blend(Math.min(0.49, 0.5 * (1 - heat)), ink);
  dim(ink, Math.min(1, heat * 1.2));
};

/**
 * Colors all pixels alike and takes the next color with each beat; `level` gets the part of the
 * beat that has passed, from 0 to below 1.
 */
const whole = (level: (beat: number) => number, beatSteps: number): StripShader => {
  return (_pixel, { step, palette }, ink) => {
    const beat = step / beatSteps;
    palette.pick(beat, ink);
    dim(ink, level(beat - Math.floor(beat)));
  };
};

const jump = whole(() => 1, 24);
/**
 * The color changes where the breath is darkest, at 0.02, so the change is hardly seen.
 */
const breath = whole((turn) => 0.02 + 0.98 * Math.sin(turn * Math.PI) ** 2, 72);
const strobe = whole((turn) => (turn < 0.3 ? 1 : 0), 8);
/**
 * Two beats, the second 0.22 of the period after the first and fading faster. The greater one
 * counts instead of the sum, so the level stays within 1.
 */
const heartBeat = whole(
  (turn) =>
    0.08 + 0.92 * Math.max(fading(wrap(turn, 1)) ** 3, turn > 0.22 ? fading(turn - 0.22) ** 5 : 0),
  48,
);

/**
 * Each color takes as many steps as the run has pixels: six colors on 60 pixels need 360 steps.
 */
const fade: StripShader = (_pixel, { length, step, palette }, ink) =>
  palette.blend(step / (length * Math.max(palette.size, 2)), ink);

/** Blocks run in one after the other and pile up at the far end. */
function stacking(colorOf: (block: number, blocks: number) => number): StripShader {
  return (pixel, { length, step, palette }, ink) => {
    // About 16 blocks, but never less than a pixel each: 60 pixels give 15 blocks of 4.
    const size = Math.max(1, Math.round(length / 16));
    const blocks = Math.ceil(length / size);
    // The k-th block travels over the places that are still free: n, n - 1, ... 1.
    const total = (blocks * (blocks + 1)) / 2;
    // Counted in block widths. The additional `blocks` let the full stack stand for a while before
    // all starts again: 120 + 15 for 15 blocks.
    const time = wrap(step / size, total + blocks);
    const place = Math.floor(pixel / size);
    // Solves for the number of blocks that have arrived: with 15 blocks, time 15 gives 15.5 - 14.5
    // = 1. The tiny addition keeps rounding from losing a block that has just arrived, and the
    // first case avoids the root of a negative number.
    const piled =
      time >= total
        ? blocks
        : Math.floor(blocks + 0.5 - Math.sqrt((blocks + 0.5) ** 2 - 2 * time) + 1e-9);
    // Subtracts the ways of all piled blocks, which leaves the place of the running one: at time
    // 20 of 15 blocks it is 20 - 15 = 5.
    const traveled = time - (piled * (2 * blocks + 1 - piled)) / 2;
    const fromEnd = blocks - 1 - place;
    const lit = fromEnd < piled || (time < total && Math.floor(traveled) === place);
    // The running block already has the color of the place where it will rest.
    const turn = colorOf(Math.min(fromEnd, piled), blocks);
    palette.blend(turn, ink);
    if (!lit) dim(ink, 0);
  };
}

const spectrumBars: StripShader = (pixel, { length, spectrum, palette }, ink) => {
  const band = (pixel / length) * 16;
  palette.blend(pixel / length, ink);
  // Full brightness is reached at a level of about 155; silence leaves 0.03.
  dim(ink, Math.min(1, 0.03 + (spectrum[Math.floor(band)] ?? 0) / 160));
};

const energy: StripShader = (pixel, { length, step, spectrum, palette }, ink) => {
  palette.blend((pixel - step) / length, ink);
  dim(ink, 0.05 + 0.95 * loudness(spectrum));
};

const pulse: StripShader = (pixel, { length, step, spectrum, palette }, ink) => {
  // The lit part grows from the middle: a loudness of 0.5 lights the 30 middle pixels of 60.
  const reach = loudness(spectrum) * length;
  palette.blend(step / (length * 4), ink);
  dim(ink, fromMiddle(pixel, length) < reach ? 1 : 0.02);
};

const meter: StripShader = (pixel, { length, spectrum, palette }, ink) => {
  palette.blend((pixel / length) * 0.5, ink);
  dim(ink, pixel < loudness(spectrum) * length ? 1 : 0);
};

const soundStars: StripShader = (pixel, stage, ink) => {
  stars(pixel, stage, ink);
  // The factor goes up to 1.4, so a channel can exceed 255; the clamped array in `drawStrip` cuts
  // it off.
  dim(ink, 0.2 + 1.2 * loudness(stage.spectrum));
};

const soundFlash: StripShader = (_pixel, { step, spectrum, palette }, ink) => {
  palette.pick(step / 16, ink);
  // Only the lower half of the levels counts, so high tones cause no flash.
  dim(ink, 0.03 + 0.97 * loudness(spectrum, 0, 8));
};

/** Drops that leave the start with the beat. */
const ejection: StripShader = (pixel, { length, step, spectrum, palette }, ink) => {
  const way = Math.max(6, length / 3);
  const lap = Math.floor((step - pixel) / way);
  const behind = wrap(step - pixel, way);
  // Each drop draws its own strength once by its lap, while the loudness acts on all drops at
  // every moment.
  const strength = 0.4 + 0.6 * chance(lap) * (0.5 + loudness(spectrum));
  palette.pick(lap, ink);
  dim(ink, fading(behind / way) * strength);
};

function backward(shader: StripShader): StripShader {
  return (pixel, stage, ink) => shader(stage.length - 1 - pixel, stage, ink);
}

/**
 * A length of 5 is read as 4, 2, 0, 2, 4. Each half shows the whole run, with every second place
 * left out.
 */
function middleOut(shader: StripShader): StripShader {
  return (pixel, stage, ink) => shader(fromMiddle(pixel, stage.length), stage, ink);
}

function outToMiddle(shader: StripShader): StripShader {
  return (pixel, stage, ink) =>
    shader(stage.length - 1 - fromMiddle(pixel, stage.length), stage, ink);
}

const firework: StripShader = (pixel, { length, step, palette }, ink) => {
  const burst = Math.floor(step / 48);
  const age = wrap(step, 48) / 48;
  const center = chance(burst) * length;
  const distance = Math.abs(pixel - center) / (length * 0.35);
  // The ring widens to 35 % of the length while it fades. On 100 pixels at half its age it is 17.5
  // from the center, with a brightness of 0.25.
  const edge = Math.max(0, 1 - Math.abs(distance - age) * 5);
  palette.pick(burst, ink);
  dim(ink, edge * fading(age));
};

/** Dots that swing past each other, one for each color. */
const juggle: StripShader = (pixel, { length, step, palette }, ink) => {
  let nearest = 0;
  let distance = Number.POSITIVE_INFINITY;
  for (let dot = 0; dot < palette.size; dot++) {
    // Each dot swings a little faster than the one before, so they keep meeting at other places.
    const place = wave((step / length) * (0.5 + dot * 0.17)) * (length - 1);
    if (Math.abs(place - pixel) < distance) {
      distance = Math.abs(place - pixel);
      nearest = dot;
    }
  }
  palette.pick(nearest, ink);
  dim(ink, Math.max(0, 1 - distance / Math.max(2, length / 16)));
};

const still: StripShader = (pixel, { length, palette }, ink) =>
  palette.pick((pixel / length) * palette.size, ink);

const twinkling: StripShader = (pixel, stage, ink) => {
  still(pixel, stage, ink);
  dim(ink, 0.15 + 0.85 * twinkle(pixel, stage.step));
};

/**
 * Differs from `whole` in that the colors stay where they are and only the brightness changes.
 */
const pulsing = (level: (turn: number) => number, steps: number): StripShader => {
  return (pixel, stage, ink) => {
    still(pixel, stage, ink);
    dim(ink, level(wrap(stage.step / steps, 1)));
  };
};

const flashWhite: StripShader = (_pixel, { step }, ink) => {
  setInk(ink, WHITE);
  dim(ink, wrap(step, 8) < 3 ? 1 : 0);
};

/** Runs to the end and back. */
const scan: StripShader = (pixel, { length, step, palette }, ink) => {
  // Starts at the far end, reaches 0 after `length` steps and returns; the color changes at the
  // far end.
  const place = Math.abs(wrap(step, length * 2) - length);
  const size = Math.max(2, length / 10);
  palette.pick(step / (length * 2), ink);
  dim(ink, Math.max(0, 1 - Math.abs(place - pixel) / size));
};

/** Balls that lose height with each bounce. */
const bouncingBall: StripShader = (pixel, { length, step, palette }, ink) => {
  const size = Math.max(1.5, length / 24);
  // The ink still holds the previous pixel's color, so pixels without a ball have to be blackened
  // first.
  setInk(ink, 0);
  for (let ball = 0; ball < palette.size; ball++) {
    const time = wrap(step + ball * 37, 160);
    const bounce = Math.floor(time / 40);
    const turn = (time / 40) % 1;
    // A parabola that is highest in the middle of a bounce. The four bounces reach 1, 0.75, 0.56
    // and 0.42 of the length. Where balls overlap, the last one wins.
    const place = 4 * turn * (1 - turn) * (length - 1) * 0.75 ** bounce;
    if (Math.abs(place - pixel) >= size) continue;
    palette.pick(ball, ink);
  }
};

/** A few short flashes close together, each over a part of the strip. */
const lightning: StripShader = (pixel, { length, step, palette }, ink) => {
  const strike = Math.floor(step / 60);
  const age = wrap(step, 60);
  const isInside = Math.abs(pixel / length - chance(strike)) < 0.15 + 0.35 * chance(strike, 3);
  // Within the first 20 steps every slice of 3 is lit or dark by chance. Adding 5 keeps these
  // draws apart from those for place and width.
  const isLit = age < 20 && chance(strike, Math.floor(age / 3) + 5) < 0.5;
  palette.pick(strike, ink);
  dim(ink, isInside && isLit ? 1 : 0.02);
};

/** Pixel after pixel takes the next color. */
const dissolve: StripShader = (pixel, { step, palette }, ink) => {
  const turn = step / 96;
  // More and more pixels pass their own threshold during a turn. At its end all have the next
  // color, with which the new turn begins, so nothing jumps.
  const hasChanged = chance(pixel, Math.floor(turn)) < turn % 1;
  palette.pick(Math.floor(turn) + Number(hasChanged), ink);
  // A single color has no next one, so pixels go dark in even turns and return in odd ones.
  if (palette.size === 1 && hasChanged === (Math.floor(turn) % 2 === 0)) dim(ink, 0.05);
};

const plasma: StripShader = (pixel, { length, step, palette }, ink) => {
  const place = pixel / length;
  const turn = step / (length * 4);
  // Two waves of different length that run against each other; their mean stays within 0 to 1.
  palette.blend((wave(place * 0.7 + turn) + wave(place * 1.6 - turn * 1.7)) / 2, ink);
};

const cometTail = comet(0.45);
const roundStack = stacking((block, blocks) => block / blocks);
/**
 * Uses half the palette, so that the last blocks don't blend back to the first color.
 */
const halfStack = stacking((block, blocks) => (block / blocks) * 0.5);

/** By what remains of an effect's name when its color words are taken away. */
export const stripShaders: Readonly<Record<string, StripShader>> = {
  Rainbow: flow,
  Meteor: meteor,
  Comet: comet(0.35, 1, 0.2),
  Segment: segments,
  Wave: waves,
  Jump: jump,
  Stars: stars,
  Spin: spinning(3, 0.6),
  Fire: fire,
  'Gradual Snake': gradualSnake,
  'Background Stars': backgroundStars,
  Breath: breath,
  Breathe: breath,
  Strobe: strobe,
  'Heart Beat': heartBeat,
  Stacking: roundStack,
  Stack: roundStack,
  'to Stack': halfStack,
  Snake: snake,
  'Comet Spin': comet(0.3, 2),
  'Dot Spin': spinning(6, 0.1),
  'Segment Spin': spinning(4, 0.5),
  'Chasing Dots': spinning(10, 0.34),
  Gradient: fade,

  'Rhythm Spectrum': spectrumBars,
  'Rhythm Stars': soundStars,
  Energy: energy,
  Pulse: pulse,
  'Ejection Forward': ejection,
  'Ejection Backward': backward(ejection),
  VuMeter: meter,
  'Music Breathe': energy,
  'Music Jump': soundFlash,
  'Music Blink': soundFlash,
  'Music Force': pulse,
  'Music Hits': soundStars,
  'Music Eject Forward': ejection,
  'Music Eject Backward': backward(ejection),

  Static: still,
  'Chase forward': segments,
  'Chase backward': backward(segments),
  'Chase middle to out': middleOut(segments),
  'Chase out to middle': outToMiddle(segments),
  Twinkle: twinkling,
  Fade: pulsing((turn) => Math.sin(turn * Math.PI) ** 2, 72),
  'Comet forward': cometTail,
  'Comet backward': backward(cometTail),
  'Comet middle to out': middleOut(cometTail),
  'Comet out to middle': outToMiddle(cometTail),
  'Wave forward': flow,
  'Wave backward': backward(flow),
  'Wave middle to out': middleOut(flow),
  'Wave out to middle': outToMiddle(flow),
  'Sine chase forward': waves,
  'Sine chase backward': backward(waves),
  'Fire forward': fire,
  'Fire backward': backward(fire),
  Juggle: juggle,
  'Meteor forward': meteor,
  'Meteor backward': backward(meteor),
  'Solid fade': fade,
  'Full strobe': flashWhite,
  Firework: firework,

  Heartbeat: heartBeat,
  'Comet 2': comet(0.2, 2),
  'Flowing Water': flow,
  Glitter: stars,
  Drip: comet(0.12, 1, 0.8),
  Lightning: lightning,
  Dissolve: dissolve,
  'Night Lake': twinkling,
  Scan: scan,
  Ripple: firework,
  'Bouncing Ball': bouncingBall,
  'Color Twinkles': twinkling,
  Theater: spinning(10, 0.34),
  'Color Snake': snake,
  'Static Colors': still,
  'Twinkle Up': twinkling,
  'Solid Fade': fade,
  Dynamic: flow,
  Sine: waves,
  Plasma: plasma,
  Illumination: still,
  'Music Ejection': ejection,
  'Music Spectrum': spectrumBars,
  'Music VU Meter': meter,
  'Music New Year': soundStars,

  // Of a matrix, seen from its edge.
  Soap: plasma,
  Palette: flow,
  'Horiz Fade': flow,
  'Diagonal Fade': flow,
  'Diamond Fade': middleOut(flow),
  'Hyper Fade': middleOut(flow),
  'Circle Fade': middleOut(flow),
  BlackHole: outToMiddle(segments),
  Plasmaball: plasma,
  'Horiz DNA': waves,
  'Vert DNA': waves,
  ColoredBursts: middleOut(waves),
  Hiphotic: plasma,
  Matrix: meteor,
  Metaballs: plasma,
  Squaredswirl: juggle,
  'Music GEQ': spectrumBars,
  'Music Soap': energy,
  'Music Squaredswirl': pulse,
  'Music Waverly': energy,

  // Of controllers with several channels.
  'Twinkle Stars': stars,
  Chasing: segments,
  '': snake,
  Wiping: spinning(2, 0.5),
  'Comet Wiping': comet(0.3, 2),
  'Pixel Dot Wiping': spinning(6, 0.1),
  'Meteor Rain': meteor,
  'Color Dots': spinning(10, 0.34),
  'Color Block': segments,
  'Rhythm of Stars': soundStars,
  'Beat Ejection': ejection,
  'Music Ripple': pulse,
};
