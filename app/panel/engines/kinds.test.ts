/*
 * Holds effects to lights that were worked out by hand. Each row of the table names an animation
 * with its settings, a panel size and the rows expected at some frames; one shared test body draws
 * these frames and compares them as text. Where an effect draws lots, the settings make the
 * outcome certain, such as a magnitude of 100, which each draw below 100 meets. The sound bars
 * have a test of their own, because what they hear has to change between two frames of the same
 * renderer.
 */
import { expect, test } from 'vitest';
import { BLUE, GREEN, RED } from '../../base/color';
import type { LedSize } from '../../base/leds';
import { type Animation, emptyAnimation, newAnimation } from '../animations/animations';
import { newBoard } from '../animations/graffiti';
import { newLayer } from '../documents/EffectDocument';
import { framesOf, rowsOf } from './framesFixture';
import { rendererOf } from './rendererOf';

/**
 * A grid with these settings neither turns, swells nor changes color, so frames 0, 1 and 50 have
 * to be equal. The swelling grid spreads them too and then sets `zoomable` again: the later key
 * wins, so the order matters there.
 */
const still = { rotatable: false, rotationSpeed: 0, zoomable: false, useRandomColor: false };
/**
 * Cells of 2 by 2 lights that repeat every 4 lights. `as const` keeps the shape a literal, where a
 * plain object would widen it to any string.
 */
const dots = {
  shape: 'filledRectangle',
  horizSpacing: 4,
  vertSpacing: 4,
  cellWidth: 2,
  cellHeight: 2,
  color: RED,
} as const;
/**
 * Columns 3 and 0 are neighbors when counted modulo 4, and so are the rows: the four red corners
 * are parts of cells that the edges of the panel cut.
 */
const dotted = ['R . . R', '. . . .', '. . . .', 'R . . R'];
/**
 * At a zoom of 200, cells of 2 lights reach 4, which is the whole spacing, so no dark light is
 * left between them. A zoom speed of 100 goes from 100 to 200 in a single frame, and back in the
 * next.
 */
const covered = ['R R R R', 'R R R R', 'R R R R', 'R R R R'];

/** 30 of its 512 steps in each frame: brighter up to the 256th, then darker. */
const redFade = { colorScheme: 'red', speed: 0.5 } as const;
/**
 * Red stands for one end of a wave, blue for the other, and dark for the middle between them. The
 * speeds are parts of a turn, so that frames meet these points exactly: at a speed of half of pi,
 * the corner of the quarter ripple is red at frame 0, dark at 1 and blue at 2.
 */
const redAndBlue = { primaryColor: RED, secondaryColor: BLUE };

/**
 * Two pictures of 2 by 1 lights, each in a single color. A row of two colors, such as `G R`, can
 * therefore only come from two pictures that share the panel while one pushes the other out.
 */
const flags = [RED, GREEN].map((color) => Uint32Array.of(color, color));
/**
 * The right cell is drawn before the left one. On a panel of 4 lights each cell is two lights
 * wide, so frame 0 shows `. . R R`, frame 1 is full, and frame 2 begins anew.
 */
const drawing = {
  ...newBoard(2, 1),
  strokes: [{ color: RED, gradient: undefined, cells: Uint32Array.of(1, 0) }],
};
/**
 * The color is in the picture beneath, not in a stroke, so the board shows all of it from the
 * start and only the change from board to board is tested: green at frames 10 and 20, red again at
 * 21.
 */
const boardOf = (color: number) => ({ ...newBoard(1, 1), picture: Uint32Array.of(color) });

/**
 * Rows from top to bottom, by the number of their frame. Only these frames are asked for, yet an
 * effect that builds on its last frame has to account for those between: the fading pixel has
 * 0x73, or 115, at frame 0 and 5 at frame 11, which is eleven losses of 10.
 */
type Frames = Readonly<Record<number, readonly string[]>>;

/** What can be worked out on paper: few lights, and settings that leave nothing to chance. */
test.each<[what: string, Animation, size: [width: number, height: number], Frames]>([
  ['nothing', emptyAnimation, [2, 1], { 0: ['. .'], 5: ['. .'] }],
  [
    'a fade through all colors',
    newAnimation('Fade', { speed: 0.2 }),
    [1, 1],
    { 0: ['ff0c00'], 20: ['fffc00'], 127: ['R'] },
  ],
  [
    'a fade backward',
    newAnimation('Fade', { speed: 0.2, motionDirection: 'backward' }),
    [1, 1],
    { 0: ['ff000b'], 1: ['ff0017'], 127: ['R'] },
  ],
  [
    'a fade that stands, from side to side',
    newAnimation('Scrolling Fade', {
      pattern: 'horizontal',
      colorScheme: 'red',
      zoom: 85,
      speed: 0,
    }),
    [4, 1],
    { 0: ['. 550000 aa0000 R'], 1: ['. 550000 aa0000 R'] },
  ],
  [
    'a fade from corner to corner',
    newAnimation('Diagonally Fade', redFade),
    [3, 2],
    {
      0: ['1e0000 3c0000 5a0000', '3c0000 5a0000 780000'],
      1: ['3c0000 5a0000 780000', '5a0000 780000 960000'],
      16: ['010000 1c0000 3a0000', '1c0000 3a0000 580000'],
    },
  ],
  [
    'a fade from both sides',
    newAnimation('Symmetric Fade', redFade),
    [4, 1],
    {
      0: ['5a0000 3c0000 1e0000 3c0000'],
      1: ['780000 5a0000 3c0000 5a0000'],
      16: ['3a0000 1c0000 010000 1c0000'],
    },
  ],
  [
    'a fade in circles',
    newAnimation('Circle Fade', { ...redFade, zoom: 50 }),
    [3, 3],
    {
      0: ['280000 230000 280000', '230000 1e0000 230000', '280000 230000 280000'],
      1: ['460000 410000 460000', '410000 3c0000 410000', '460000 410000 460000'],
      16: ['080000 030000 080000', '030000 010000 030000', '080000 030000 080000'],
    },
  ],
  [
    'a fade in diamonds',
    newAnimation('Diamond Fade', redFade),
    [3, 3],
    {
      0: ['5a0000 3c0000 5a0000', '3c0000 1e0000 3c0000', '5a0000 3c0000 5a0000'],
      1: ['780000 5a0000 780000', '5a0000 3c0000 5a0000', '780000 5a0000 780000'],
      16: ['3a0000 1c0000 3a0000', '1c0000 010000 1c0000', '3a0000 1c0000 3a0000'],
    },
  ],
  [
    'a fade that leaves a cross',
    newAnimation('Hyper Fade', { ...redFade, zoom: 50 }),
    [3, 3],
    {
      0: ['230000 1e0000 230000', '1e0000 1e0000 1e0000', '230000 1e0000 230000'],
      1: ['410000 3c0000 410000', '3c0000 3c0000 3c0000', '410000 3c0000 410000'],
      16: ['030000 010000 030000', '010000 010000 010000', '030000 010000 030000'],
    },
  ],
  [
    'a fade in clouds',
    newAnimation('Plasma Fade', { ...redFade, zoom: 1 }),
    [2, 1],
    { 0: ['e10000 760000'], 1: ['c30000 580000'], 8: ['0e0000 790000'] },
  ],
  [
    'lights that go on together and fade',
    newAnimation('Fading Pixel', { magnitude: 100, speed: 0.5 }),
    [1, 1],
    // 500 steps after the first one, of which each 27th lights up anew.
    { 0: ['730000'], 11: ['050000'], 12: ['.'], 13: ['R'], 14: ['f50000'] },
  ],
  [
    'objects that fall',
    newAnimation('Falling Object', { magnitude: 100, lineLength: 2 }),
    [1, 4],
    // All lanes have just become free.
    { 0: ['B', '000080', 'B', '000001'], 1: ['000080', 'B', '000080', 'B'] },
  ],
  [
    'objects that fly to the left',
    newAnimation('Falling Object', { magnitude: 100, lineLength: 2, direction: 'left' }),
    [4, 1],
    { 0: ['000001 B 000080 B'], 1: ['B 000080 B 000080'] },
  ],
  [
    'a fire that nothing feeds',
    newAnimation('Fire', { stepWidth: 25, fraction: 1, changeSpeed: 0, intensity: 0 }),
    [3, 3],
    { 0: ['c37e3a c37e3a c37e3a', 'f5944a f58442 f5944a', 'f56432 f56432 f56432'] },
  ],
  [
    'every tenth frame at no speed',
    newAnimation('Falling Object', { magnitude: 100, lineLength: 2, speed: 0 }),
    [1, 1],
    { 0: ['000080'], 8: ['000080'], 9: ['B'], 18: ['B'], 19: ['000080'] },
  ],
  [
    'a grid',
    newAnimation('Grid', { ...still, ...dots }),
    [4, 4],
    { 0: dotted, 1: dotted, 50: dotted },
  ],
  [
    'a grid that swells and shrinks',
    newAnimation('Grid', {
      ...still,
      ...dots,
      zoomable: true,
      zoomSpeed: 100,
      minZoom: 100,
      maxZoom: 200,
    }),
    [4, 4],
    { 0: dotted, 1: covered, 2: dotted, 3: covered },
  ],
  [
    'a light that sweeps to and fro',
    newAnimation('Knight Rider', { lineLength: 2, lineCount: 1 }),
    [3, 3],
    {
      0: ['. . .', 'R 7f0000 .', '. . .'],
      1: ['. . .', '7f0000 R .', '. . .'],
      2: ['. . .', '. 7f0000 R', '. . .'],
      3: ['. . .', '. R 7f0000', '. . .'],
    },
  ],
  [
    'a ball that comes back from each edge',
    newAnimation('Meta Ball', {
      ballCount: 1,
      ballDiameter: 1,
      color: 0xff5a3c1e,
      useRandomColor: false,
    }),
    [1, 1],
    { 0: ['1e140a'], 1: ['5a3c1e'], 2: ['1e140a'] },
  ],
  [
    'a square that grows by a light',
    newAnimation('Expanding Object', {
      shape: 'filledSquare',
      beginSize: 0,
      endSize: 1,
      color: RED,
      useRandomColor: false,
      speed: 1,
    }),
    [1, 1],
    { 0: ['R'], 1: ['.'], 2: ['R'] },
  ],
  [
    'a ring that begins as a dot',
    newAnimation('Expanding Object', {
      shape: 'outlinedCircle',
      beginSize: 0,
      endSize: 1,
      color: RED,
      useRandomColor: false,
      speed: 1,
    }),
    [1, 1],
    { 0: ['R'], 1: ['.'], 2: ['R'] },
  ],
  [
    'two circles over each other, of which each covers most of the light',
    newAnimation('Expanding Object', {
      shape: 'filledCircle',
      count: 2,
      beginSize: 2,
      endSize: 2,
      color: RED,
      useRandomColor: false,
      speed: 1,
    }),
    [1, 1],
    { 5: ['f40000'] },
  ],
  [
    'a cube from the front, after whole turns',
    newAnimation('3D Object', {
      shape: 'cube',
      size: 2,
      zoomX: 100,
      zoomY: 0,
      zoomZ: 100,
      speed: 1.5,
    }),
    [5, 5],
    {
      3: ['. . . . .', '. B B B .', '. B . B .', '. B B B .', '. . . . .'],
      7: ['. . . . .', '. B B B .', '. B . B .', '. B B B .', '. . . . .'],
    },
  ],
  [
    'plasma',
    newAnimation('Plasma', { cellWidth: 0, cellHeight: 0, speed: 0.125 }),
    [1, 1],
    { 0: ['00ffcb'], 10: ['00a5ff'], 100: ['1aff00'] },
  ],
  [
    'chance with nothing left to it',
    newAnimation('Random Pixel', { color: 0xff010203, randomRed: false }),
    [2, 1],
    { 0: ['010203 010203'] },
  ],
  [
    'a wave to the left',
    newAnimation('Wave', { direction: 'left', waveLength: 3100, speed: 0.05 }),
    [3, 1],
    { 0: ['. 00fe00 .'], 1: ['00fe00 . 00fe00'], 2: ['. 00fe00 .'] },
  ],
  [
    'rings from the corner',
    newAnimation('Quarter Ripple', { ...redAndBlue, speed: Math.PI / 2 }),
    [1, 1],
    { 0: ['R'], 1: ['.'], 2: ['B'] },
  ],
  [
    'rings from the middle',
    newAnimation('Ripple', { ...redAndBlue, speed: Math.PI / 2 }),
    [3, 1],
    { 0: ['890000 R 890000'], 1: ['d60000 . d60000'], 2: ['000089 B 000089'] },
  ],
  [
    'noise',
    newAnimation('Smooth Noise', { ...redAndBlue, speed: Math.PI }),
    [2, 2],
    {
      0: ['B 6a0000', '000089 a60000'],
      1: ['R 00006a', '890000 0000a6'],
      2: ['B 6a0000', '000089 a60000'],
    },
  ],
  [
    'water that rises and falls',
    newAnimation('Spring Water', { ...redAndBlue, speed: Math.PI / 6 }),
    [1, 8],
    {
      0: ['B', 'B', 'B', 'B', 'B', 'B', '00007f', '7f0000'],
      2: ['B', 'B', 'B', 'B', 'B', 'B', 'B', '.'],
      8: ['B', 'B', 'B', 'B', 'B', '.', 'R', 'R'],
    },
  ],
  [
    'quarters that change sides',
    newAnimation('Bloop', { ...redAndBlue, speed: Math.PI / 3 }),
    [2, 2],
    { 0: ['7f0000 00007f', '00007f 00007f'], 2: ['. B', 'B B'], 8: ['R R', 'R R'] },
  ],
  [
    'a ring that bursts',
    newAnimation('Fireworks', { ...redAndBlue, speed: 5 }),
    [2, 2],
    {
      0: ['0d0000 0c0000', '0c0000 0b0000'],
      1: ['000024 00002d', '00002d 000048'],
      9: ['000033 00002d', '000066 000048'],
    },
  ],
  [
    'a drop that spreads',
    newAnimation('Water Drop', { ...redAndBlue, speed: 1.25 }),
    [4, 1],
    {
      0: ['00007f 7f0000 7f0000 00007f'],
      1: ['7f0000 R R 7f0000'],
      2: ['B 00007f 00007f B'],
    },
  ],
  [
    'an edge that sweeps over all',
    newAnimation('Wipe', { ...redAndBlue, speed: Math.PI / 3 }),
    [3, 2],
    { 0: ['B 00007f 7f0000', 'B B 00007f'], 2: ['B B B', 'B B B'], 8: ['R R R', 'R R R'] },
  ],
  [
    'a soft edge that sweeps over all',
    newAnimation('Soft Wipe', { ...redAndBlue, speed: Math.PI / 3 }),
    [3, 1],
    { 0: ['00007f 00002a 2a0000'], 2: ['B 0000aa 000055'], 8: ['R R R'] },
  ],
  [
    'sails around the middle, which has no angle',
    newAnimation('Windmill', { ...redAndBlue, speed: Math.PI / 2 }),
    [2, 2],
    { 0: ['. B', 'R R'], 1: ['B .', '. R'], 2: ['. R', 'B R'] },
  ],
  [
    'a mouth that opens to the right and begins anew',
    newAnimation('Pac-Man', { primaryColor: RED, speed: 0.5 }),
    [4, 4],
    {
      0: ['. . . .', '. . R R', '. . R .', '. . R R'],
      1: ['. . . .', 'R . . .', '. . . .', 'R . . .'],
      2: ['. . . .', '. . R R', '. . R .', '. . R R'],
    },
  ],
  [
    'frames that flip',
    newAnimation('Frame-by-frame', { frames: [RED, GREEN, BLUE].map((c) => Uint32Array.of(c)) }),
    [1, 1],
    { 0: ['R'], 1: ['R'], 2: ['G'], 3: ['G'], 4: ['B'], 6: ['R'] },
  ],
  [
    'pictures that push each other out',
    newAnimation('Image', { frames: flags, width: 2, height: 1, duration: 0, speed: 0.5 }),
    [2, 1],
    { 0: ['G G'], 1: ['G R'], 2: ['R R'], 3: ['R G'], 4: ['G G'], 5: ['G R'] },
  ],
  [
    'pictures that stay for a second, exactly in their place',
    newAnimation('Image', { frames: flags, width: 2, height: 1, duration: 1, speed: 0.7 }),
    [2, 1],
    { 0: ['G G'], 1: ['G R'], 2: ['R R'], 26: ['R R'], 27: ['R G'] },
  ],
  [
    'pictures that leave before the next one comes, drawn for a smaller panel',
    newAnimation('Image', {
      frames: [RED, GREEN].map((color) => Uint32Array.of(color)),
      width: 1,
      height: 1,
      animation: 'slideRight',
      interval: true,
      duration: 0,
      speed: 0.5,
    }),
    [2, 1],
    { 0: ['. .'], 1: ['R .'], 2: ['R R'], 3: ['. R'], 4: ['. .'], 5: ['G .'], 6: ['G G'] },
  ],
  [
    'a drawing, cell by cell, on a larger panel',
    newAnimation('Graffiti', { board: drawing }),
    [4, 1],
    { 0: ['. . R R'], 1: ['R R R R'], 2: ['. . R R'] },
  ],
  [
    'drawings one after the other',
    newAnimation('Pixel Art', { boards: [RED, GREEN].map(boardOf) }),
    [1, 1],
    { 9: ['R'], 10: ['G'], 20: ['G'], 21: ['R'] },
  ],
  [
    'a clip at half its speed',
    newAnimation('Video', { frames: flags, width: 2, height: 1, speed: 0.25 }),
    [2, 1],
    { 1: ['R R'], 2: ['G G'], 3: ['G G'], 4: ['R R'] },
  ],
  [
    'a GIF, over and over',
    newAnimation('Gif', { frames: flags, width: 2, height: 1, speed: 0.5 }),
    [2, 1],
    { 0: ['R R'], 1: ['G G'], 2: ['R R'] },
  ],
  [
    "a controller's own still light",
    newAnimation('LumetLfx', { lfxModeType: 'solidColor', staticColor: GREEN }),
    [2, 1],
    { 0: ['G G'], 9: ['G G'] },
  ],
  [
    "a controller's own fade, with two colors",
    newAnimation('LumetLfx', {
      lfxModeId: 12,
      gradient: [
        { position: 0, color: RED },
        { position: 128, color: GREEN },
      ],
      speed: 1,
    }),
    [4, 1],
    {
      0: ['cf3000 ef1000 ef1000 cf3000'],
      5: ['30cf00 10ef00 10ef00 30cf00'],
      10: ['cf3000 ef1000 ef1000 cf3000'],
    },
  ],
])('%s', (_, animation, [width, height], frames) => {
  const size: LedSize = { width, height };
  // Keys that are whole numbers are listed in ascending order, however the table has them, and the
  // values follow the same order. So frames are drawn forward in time, and each result meets its
  // own rows.
  const numbers = Object.keys(frames).map(Number);
  // Colors have to match to the last digit. In the diagonal fade the first light goes from 0x1e,
  // or 30, to 0x3c, or 60, as each frame adds 30 steps. At frame 16 it has made 17 * 30 = 510 of
  // the 512 steps, and is down to 1.
  expect(framesOf(animation, size, numbers)).toEqual(Object.values(frames));
});

// This needs the renderer itself: `framesOf` draws all its frames in one go and leaves no moment
// to change the sound between them.
test('bars follow the sound, halfway with each frame', () => {
  const bars = newAnimation('Spectrum Histogram');
  // The renderer gets a function that reads this variable, so assigning a new array is enough for
  // the next frame to hear it.
  let heard = [96, 48, 0, 24];
  const size = { width: 4, height: 4 };
  const renderer = rendererOf({ layers: [newLayer(bars)] }, size, { spectrum: () => heard });
  const pixels = new Uint8Array(4 * 4 * 3);
  renderer.draw(0, pixels);
  // 96 fills the height, so each row stands for 24: the bars are 4, 2, 0 and 1 lights high. The
  // first frame shows them at once, without rising halfway from nothing.
  expect(rowsOf(pixels, 4)).toEqual(['G . . .', 'G . . .', 'G G . .', 'G G . G']);
  // Silence, so that whatever the next frame still shows is left over from the one before.
  heard = [0, 0, 0, 0];
  renderer.draw(1, pixels);
  // Half of each level remains: 48, 24, 0 and 12, which make 2, 1, 0 and half a light. The half
  // still lights a whole one, so the last bar looks unchanged.
  expect(rowsOf(pixels, 4)).toEqual(['. . . .', '. . . .', 'G . . .', 'G G . G']);
  const centered = newAnimation('Centered Spectrum Histogram');
  // Here 90 is full, and bars grow up and down from the third row, which stays lit even in
  // silence. 45 adds one light above and one below. 90 adds two above, but only one below, where
  // the panel ends.
  expect(framesOf(centered, { width: 3, height: 4 }, [0], { spectrum: () => [90, 45, 0] })).toEqual(
    [['G . .', 'G G .', 'G G G', 'G G .']],
  );
});
