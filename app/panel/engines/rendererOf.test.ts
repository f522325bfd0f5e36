/*
 * Checks what renderers write into a panel's bytes, and how many frames a recording of them takes.
 * The drawing tests put animations into layers, let a renderer or a document engine draw them, and
 * compare the bytes with a known color or with another run. Renderers carry state from frame to
 * frame, so it matters whether a test goes on with one, goes back to an earlier frame or makes a
 * new one. The length tests near the end draw nothing and look at frame numbers alone, on a shared
 * panel of 32 by 16.
 */
import { expect, test } from 'vitest';
import type { FilterMode } from '../../device/enumerations';
import { type Animation, kinds, newAnimation } from '../animations/animations';
import { newBoard } from '../animations/graffiti';
import { framesOfRound } from '../animations/Kind';
import { changeSettings } from '../documents/changeSettings';
import type { LayerBlendMode } from '../documents/EffectDocument';
import { effectsOfCategory, newDocument, newLayer } from '../documents/EffectDocument';
import { documentEngine } from './documentEngine';
import { rowsOf } from './framesFixture';
import { bestFrameOf, frameCountOf, rendererOf } from './rendererOf';

/**
 * One color on the whole panel. The top byte, ff in these tests, never shows up in the results,
 * since a renderer writes just the lower three bytes of a color.
 */
const plain = (color: number) =>
  newAnimation('LumetLfx', { lfxModeType: 'solidColor', staticColor: color });
/**
 * Made from the table itself, so a kind that is added there is tested at once. The arrow keeps
 * `map` from passing its index on as settings.
 */
const animations = (Object.keys(kinds) as (keyof typeof kinds)[]).map((name) => newAnimation(name));

/**
 * The color of a single light in frame 0 as six hex digits, red first.
 */
function colorOf(layers: Parameters<typeof rendererOf>[0]['layers']): string | undefined {
  const pixels = new Uint8Array(3);
  rendererOf({ layers }, { width: 1, height: 1 }).draw(0, pixels);
  return Buffer.from(pixels).toString('hex');
}

test.each<[LayerBlendMode, string]>([
  ['normal', 'ffc800'],
  ['multiply', '4e2700'],
  ['difference', '640000'],
  ['subtract', '640000'],
  // 200 / 100 is 510 of 255, which begins anew; what is divided by nothing is full.
  ['divide', 'feffff'],
])('a layer lies on another: %s', (blend, color) => {
  // The lower layer is 200, 100, 0 and the upper one 100, 100, 0. With 'normal' the channels add
  // up and stop at 255, which gives ff, c8, 00; 'multiply' gives 200 * 100 / 255 = 78, or 4e, for
  // red.
  const layers = [newLayer(plain(0xffc86400)), newLayer(plain(0xff646400), { blend })];
  expect(colorOf(layers)).toBe(color);
  // The lowest one that is visible has nothing to go together with.
  const hidden = newLayer(plain(0xffffffff), { visible: false });
  // The hidden layer is left out before the first one is chosen, and the first is copied without
  // its blend mode. So the result is the same in each row of the table.
  expect(colorOf([hidden, layers[1] as (typeof layers)[number]])).toBe('646400');
  expect(colorOf([hidden])).toBe('000000');
});

// The channels 255, 200 and 199 lie around the threshold: 200 passes both filters, 199 just the
// lower one and 255 just the upper one. Monochrome weighs the channels, as their plain mean would
// be 218, not 216 (d8).
test.each<[FilterMode, string]>([
  ['none', 'ffc8c7'],
  ['invert', '003738'],
  ['monochrome', 'd8d8d8'],
  ['belowThreshold', '00c8c7'],
  ['aboveThreshold', 'ffc800'],
])('a layer has a filter: %s', (filter, color) => {
  expect(colorOf([newLayer(plain(0xffffc8c7), { filter })])).toBe(color);
});

// Each layer keeps unfiltered pixels of its own between frames, and the filter works on the way
// into the common picture. If it wrote back, the next frame would grow out of inverted colors.
test('an animation that grows out of its last frame never sees the filter', () => {
  const fading = newAnimation('Fading Pixel', { magnitude: 100, speed: 0.5 });
  const layers = [newLayer(fading, { filter: 'invert' })];
  const renderer = rendererOf({ layers }, { width: 1, height: 1 });
  const pixels = new Uint8Array(3);
  // Lit in the frame before.
  renderer.draw(14, pixels);
  // Inverted back, this is f50000: a red that has faded from 255 to 245.
  expect(rowsOf(pixels, 1)).toEqual(['0affff']);
});

test('a layer that moves by chance looks as it does alone, unless another plays the same', () => {
  const drops = () => newLayer(newAnimation('Random Pixel'));
  const drawn = (...layers: ReturnType<typeof drops>[]) => {
    const pixels = new Uint8Array(3 * 64);
    rendererOf({ layers }, { width: 8, height: 8 }).draw(0, pixels);
    return pixels;
  };
  // Black adds nothing, and a layer of another kind below doesn't change the seed, so the drops
  // fall where they fall alone.
  expect(drawn(newLayer(plain(0xff000000)), drops())).toEqual(drawn(drops()));
  // The second layer has one of the same name below it, so its seed is one higher and it lights
  // other places.
  expect(drawn(drops(), drops())).not.toEqual(drawn(drops()));
});

test.each(animations.map((animation) => [animation.name, animation] as const))(
  '%s: the same frames again from the beginning, also for a recording',
  (_, animation) => {
    const size = { width: 9, height: 7 };
    const document = { layers: [newLayer(animation)] };
    const draw = ({ draw }: ReturnType<typeof rendererOf>, frame: number) => {
      // A new array for each frame, or all entries of `frames` would end up as the same last
      // picture.
      const pixels = new Uint8Array(9 * 7 * 3);
      draw(frame, pixels);
      return pixels;
    };
    const renderer = rendererOf(document, size);
    const numbers = Array.from({ length: 40 }, (_, frame) => frame);
    const frames = numbers.map((frame) => draw(renderer, frame));
    // Frame 0 comes after 39 here, which makes the renderer begin anew with the same seed.
    expect(numbers.map((frame) => draw(renderer, frame))).toEqual(frames);
    // A slow picture leaves some out.
    expect(draw(rendererOf(document, size), 39)).toEqual(frames[39]);
  },
);

const SPEEDS = [0.01, 0.5, 1];

/**
 * The same kind is in `animations` with its defaults; this one adds the highest magnitude.
 */
const downpour = newAnimation('Falling Object', { magnitude: 100 });

test.each([...animations, downpour])(
  '$name: the page and its panel show the same at each speed, whenever each has begun',
  (animation) => {
    for (const speed of SPEEDS) {
      const document = newDocument('basic', changeSettings(animation as Animation, { speed }));
      // One engine has been running for nine seconds, 226 draws at 25 a second, and the other
      // draws once. Both end at the same moment, so what is seen may depend on the clock but not
      // on when the engine began.
      const shown = [9, 0].map((secondsAgo) => {
        const draw = documentEngine({});
        const pixels = new Uint8Array(9 * 7 * 3);
        for (let frame = -25 * secondsAgo; frame <= 0; frame += 1) {
          draw(document, { width: 9, height: 7 }, 1_800_000_110 + frame / 25, pixels);
        }
        return pixels;
      });
      expect(shown[0]).toEqual(shown[1]);
    }
  },
);

const repeating = [
  'Fade',
  'Knight Rider',
  '3D Object',
  'Plasma',
  'Wave',
  'Ripple',
  'Fireworks',
  'Wipe',
  'Pac-Man',
] as const;

test.each(repeating)(
  'a recording of %s is repeated without a jump, and as fast as the page at each speed',
  (name) => {
    const size = { width: 9, height: 7 };
    for (const speed of SPEEDS) {
      const document = { layers: [newLayer(newAnimation(name, { speed }))] };
      const { draw } = rendererOf(document, size);
      const count = frameCountOf(document, size);
      // Goes on to frame 50 at least, and one past the recording's end. With a count of 32, frame
      // 50 is compared with frame 18; with a count of 60, frame 60 with frame 0.
      const frames = Array.from({ length: Math.max(count, 50) + 1 }, (_, frame) => {
        const pixels = new Uint8Array(9 * 7 * 3);
        draw(frame, pixels);
        return pixels;
      });
      const difference = (one: number, other: number) => {
        const from = frames[one] as Uint8Array;
        return (frames[other] as Uint8Array).reduce(
          (sum, level, at) => sum + Math.abs(level - (from[at] as number)),
          0,
        );
      };
      // The largest change between two neighboring frames is the measure: going from the end back
      // to the beginning may not be more of a jump than that. `slice(1)` leaves one entry for each
      // pair.
      const step = Math.max(...frames.slice(1).map((_, frame) => difference(frame, frame + 1)));
      const last = frames.length - 1;
      expect(difference(last, last % count)).toBeLessThanOrEqual(step);
    }
  },
);

test.each([0.1, 0.5, 1])(
  'at speed %d, a recording of rain begins with rain on all of the panel',
  (speed) => {
    const rain = newAnimation('Falling Object', { magnitude: 20, lineLength: 5, speed });
    const pixels = new Uint8Array(8 * 16 * 3);
    rendererOf({ layers: [newLayer(rain)] }, { width: 8, height: 16 }).draw(0, pixels);
    // The last 24 bytes are the bottom row of eight lights. Rain that started at the top would
    // leave it dark in frame 0.
    expect(pixels.subarray(-8 * 3).some((level) => level > 0)).toBe(true);
  },
);

/** What files may hold, and editors never write. */
function strange(animation: Animation, number: number): Animation {
  // Replaces numbers at the top level alone; lists, pictures and boards stay as they are, so a
  // width may no longer fit its frames.
  const parameters = Object.entries(animation.parameters).map(([key, value]) => [
    key,
    typeof value === 'number' ? number : value,
  ]);
  return { ...animation, parameters: Object.fromEntries(parameters) };
}

// 2 ** 31 is one more than a signed 32-bit number holds, so bit operators turn it negative.
test.each([0, -3, 1, 70, 2 ** 31, -(2 ** 31)])(
  'all numbers of a file may be %d, on panels of any shape',
  (number) => {
    const sizes = [
      { width: 1, height: 1 },
      { width: 1, height: 9 },
      { width: 9, height: 1 },
      { width: 4, height: 13 },
    ];
    // `three` is declared further down, which works because tests run after the whole module has
    // been evaluated.
    const pictures = newAnimation('Image', { frames: three, width: 32, height: 16 });
    for (const animation of [...animations, pictures]) {
      for (const size of sizes) {
        const document = { layers: [newLayer(strange(animation, number))] };
        const renderer = rendererOf(document, size);
        const pixels = new Uint8Array(size.width * size.height * 3);
        for (let frame = 0; frame < 30; frame += 1) renderer.draw(frame, pixels);
        const count = frameCountOf(document, size);
        // The name is part of both strings so that a failure tells which animation it was.
        expect(`${animation.name} ${count > 0 && Number.isInteger(count)}`).toBe(
          `${animation.name} true`,
        );
      }
    }
  },
);

test('every effect of the gallery lights the panel at any time of day', () => {
  const draw = documentEngine({});
  const size = { width: 16, height: 16 };
  for (const document of [...effectsOfCategory('basic'), ...effectsOfCategory('musical')]) {
    // Effects may be dark at one moment, so one bright channel in any of four seconds is enough.
    const isLit = [0, 1, 2, 3].some((second) => {
      const pixels = new Uint8Array(16 * 16 * 3);
      draw(document, size, 1_800_000_000 + second, pixels);
      return pixels.some((level) => level > 60);
    });
    expect(`${document.name} ${isLit}`).toBe(`${document.name} true`);
  }
});

const size = { width: 32, height: 16 };
/**
 * Blank pictures will do, as the lengths below depend on how many there are.
 */
const three = [0, 1, 2].map(() => new Uint32Array(32 * 16));
const line = { color: 0xffffffff, gradient: undefined, cells: Uint32Array.of(1, 2, 3, 4, 5) };

// Lengths follow from the settings: three pictures of a 'Gif' at speed 0.25 take 3 / (2 * 0.25) =
// 6 frames, and two boards of 11 frames each take 22. Where two movements go together, the round
// ends when both do: 180 is the least common multiple of 60 and 90.
test.each<[Animation, frames: number]>([
  [newAnimation('Fade', { speed: 0.5 }), Math.ceil(1536 / 30)],
  [newAnimation('Fade', { speed: 0.01 }), 1],
  [newAnimation('Fire'), 120],
  [newAnimation('Ripple', { speed: 0.2 }), 32],
  [newAnimation('Wipe', { speed: 0.25 }), 51],
  [newAnimation('Pac-Man', { speed: 0.1 }), 80],
  [newAnimation('Water Drop', { speed: 0.5 }), 60],
  [newAnimation('Wave', { waveLength: 150, speed: 0.05 }), 42],
  [newAnimation('Knight Rider'), 62],
  [newAnimation('3D Object', { speed: 0.25 }), 24],
  // 60 frames to swell and shrink, 90 for a turn.
  [newAnimation('Grid'), 180],
  [newAnimation('Frame-by-frame', { frames: three, speed: 0.5 }), 6],
  [newAnimation('Pixel Art', { boards: [newBoard(1, 1), newBoard(1, 1)] }), 22],
  [newAnimation('Graffiti', { board: { ...newBoard(4, 4), strokes: [line] }, speed: 0.25 }), 10],
  [newAnimation('Gif', { frames: three, speed: 0.25 }), 6],
])('a recording of $name has $parameters.speed ...', (animation, frames) => {
  expect(frameCountOf({ layers: [newLayer(animation)] }, size)).toBe(frames);
});

// 'Fire' lies below in each case and adds no frame of its own, or the results could not be as low
// as 4. The stroke has five cells, finished in frame 4 counted from 0; 'Ripple' has no best frame
// either, so the usual 25 is taken.
test('a picture that stands still shows a finished drawing, and pictures in their place', () => {
  const best = (animation: Animation) => {
    const document = { layers: [newLayer(newAnimation('Fire')), newLayer(animation)] };
    return bestFrameOf(document, { width: 6, height: 1 });
  };
  expect(best(newAnimation('Graffiti', { board: { ...newBoard(6, 1), strokes: [line] } }))).toBe(4);
  expect(best(newAnimation('Image', { speed: 0.5 }))).toBe(6);
  expect(best(newAnimation('Ripple'))).toBe(25);
});

test('a recording is as long as its longest layer, and longer at a low rate', () => {
  const [short, long] = [newAnimation('Ripple'), newAnimation('Fire')].map((each) =>
    newLayer(each),
  );
  expect(frameCountOf({ layers: [short, long] as never }, size)).toBe(120);
  // What is hidden isn't recorded.
  const hidden = newLayer(newAnimation('Fire'), { visible: false });
  expect(frameCountOf({ layers: [short, hidden] as never }, size)).toBe(32);
  const slow = newLayer(newAnimation('Ripple'), { fps: 11 });
  // At 11 frames a second the 32 frames are multiplied by 21 - 11 = 10, which is more than the 120
  // of the other layer.
  expect(frameCountOf({ layers: [slow, long] as never }, size)).toBe(320);
  const fast = newLayer(newAnimation('Ripple'), { fps: 60 });
  // 21 - 60 is negative, but the factor is never below 1.
  expect(frameCountOf({ layers: [fast] }, size)).toBe(32);
  expect(frameCountOf({ layers: [] }, size)).toBe(1);
  // People read how long one round is; a light repeats several, if one by itself would be too slow.
  const quick = { layers: [newLayer(newAnimation('Ripple', { speed: 1 }))] };
  // 32 frames at speed 0.2 suggest 6.4 at speed 1: one round is rounded up to 7, while 19 comes
  // close to three rounds.
  expect([frameCountOf(quick, size, {}, framesOfRound), frameCountOf(quick, size)]).toEqual([
    7, 19,
  ]);
});
