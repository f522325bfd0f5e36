/*
 * Pins down the file format of documents from both sides: exact texts as other apps write them,
 * and documents that have to survive writing and reading. Further tests cover what missing or odd
 * values turn into, which files are refused, and how layers of unknown kinds pass through
 * untouched. The last ones check how strokes build up a picture, how linked settings move together
 * and when two documents count as the same. Most file texts come from `fileOf`, which wraps the
 * parameters of one animation in a whole document.
 */
import { expect, test } from 'vitest';
import { BLACK, GREEN, RED } from '../../base/color';
import { type AnimationName, kinds, newAnimation } from '../animations/animations';
import { boardPixels, type GraffitiBoard, newBoard } from '../animations/graffiti';
import { changeSettings } from './changeSettings';
import { isSameDocument, readDocument, renameDocument, writeDocument } from './documentText';
import { type EffectDocument, firstDocuments, newDocument, newLayer } from './EffectDocument';

/**
 * The values around the parameters are those that `newLayer` gives by default: blend 'normal',
 * filter 'none' as 0, and 20 fps. The parameters go in as raw text, so that 1.0 keeps its decimal.
 */
const fileOf = (name: string, parameters: string) =>
  `{"name":"Mine","category":"basic","animation_layers":[{"animation":{"name":"${name}",` +
  `"parameters":${parameters}},"blend_mode":"normal","filter_mode":0,"fps":20}]}`;

/**
 * Undefined if the document has no layers; a broken text still throws.
 */
const animationIn = (text: string) => readDocument(text).layers[0]?.animation;

/** Typed as other apps write them. */
test.each<[AnimationName, string, object]>([
  [
    'Expanding Object',
    '{"shape":3,"count":1,"begin_size":4,"end_size":16,"color":4294901760,"use_random_color":true,"speed":0.5}',
    {},
  ],
  [
    'Diagonally Fade',
    '{"pattern":3,"motion_direction":0,"color_scheme":3,"zoom":30,"speed":0.2}',
    {},
  ],
  ['Fading Pixel', '{"magnitude":5,"color":4294901760,"use_random_color":false,"speed":0.5}', {}],
  [
    'Falling Object',
    '{"line_length":20,"magnitude":1,"direction":1,"color":4278190335,"use_random_color":false,"random_color_interval":50,"speed":1.0}',
    {},
  ],
  ['Fire', '{"step_width":2,"fraction":2,"change_speed":35,"intensity":99,"speed":1.0}', {}],
  ['Fractal', '{"random_distortion":true,"distortion_intensity":30,"speed":1.0}', {}],
  [
    'Grid',
    '{"shape":"outlinedOval","horiz_spacing":12,"vert_spacing":12,"cell_width":6,"cell_height":6,"shape_stroke_width":2,"color":4294901888,"use_random_color":true,"rotatable":true,"rotation_angle":0,"rotation_speed":4,"zoomable":true,"zoom_speed":3,"min_zoom":80,"max_zoom":170,"speed":0.3}',
    {},
  ],
  [
    'Knight Rider',
    '{"line_length":10,"line_count":2,"segment_length":1,"color":4294901760,"speed":1.0}',
    {},
  ],
  [
    'Meta Ball',
    '{"ball_count":5,"ball_diameter":3,"color":4294902015,"use_random_color":true,"random_color_interval":20,"speed":0.1}',
    {},
  ],
  [
    '3D Object',
    '{"shape":2,"color":4278190335,"size":12,"offset_x":-5,"offset_y":18,"offset_z":4,"rotation_speed":15,"projection_angle_xz":135,"projection_angle_yz":90,"zoom_x":90,"zoom_y":50,"zoom_z":90,"speed":0.25}',
    {},
  ],
  ['Plasma', '{"step_width":80,"cell_width":4,"cell_height":4,"speed":1.0}', {}],
  [
    'Random Pixel',
    '{"color":4278190230,"random_red":true,"random_green":false,"random_blue":false,"speed":1.0}',
    {},
  ],
  [
    'Wave',
    '{"direction":3,"wave_length":150,"color":4278190080,"change_red":false,"change_green":true,"change_blue":false,"speed":0.05}',
    {},
  ],
  ['Wipe', '{"primary_color":4281625542,"secondary_color":4278255360,"speed":0.25}', {}],
  ['Spectrum Histogram', '{"speed":0.0,"color":4278255360}', {}],
  [
    'Text',
    '{"text":"Say \\"hi\\" 1.0","font_size":12,"font_family":null,"position":0.0,"color":4294967295,"gradient_id":7,"background_color":null,"bold":false,"italic":false,"speed":0.5,"direction":"top","back_and_forth":false}',
    { text: 'Say "hi" 1.0', gradientId: 7, direction: 'top' },
  ],
  [
    'LumetLfx',
    '{"speed":0.5,"lfx_mode_type":3,"lfx_mode_id":1,"static_color":4294901760,"primary_color":4293918720,"secondary_color":4027576320,"gradient":[{"pos":10,"color":4294901760}],"use_default_gradient":false,"direction":1}',
    { gradient: [{ position: 10, color: RED }] },
  ],
  [
    'Frame-by-frame',
    '{"frames":[[4294901760,4278255360],[0,1]],"width":2,"height":1,"speed":0.5,"animation":3,"duration":null,"interval":false}',
    {
      frames: [Uint32Array.of(RED, GREEN), Uint32Array.of(0, 1)],
      width: 2,
      height: 1,
      animation: 'slideLeft',
    },
  ],
])('%s stands in files as in those of other apps', (name, parameters, settings) => {
  // The third column names only what differs from the values that the animation starts with, so a
  // row with `{}` also pins down those first values.
  const animation = newAnimation(name, settings);
  const document = newDocument('basic', animation, 'Mine');
  const text = fileOf(name, parameters);
  // Compared as text, so the order of the keys counts, and so do the decimals: a speed of 1 has to
  // be written as 1.0, but a count of 1 as 1. Colors are unsigned numbers, 0xffff0000 being
  // 4294901760.
  expect(writeDocument(document)).toBe(text);
  expect(readDocument(text)).toEqual(document);
});

// Goes through every name in `kinds`, so a newly added animation is covered without a row of its
// own.
test('all animations come back as they were saved', () => {
  // The cells are not in ascending order, so a writer that sorted them would be noticed.
  const stroke = { color: RED, gradient: undefined, cells: Uint32Array.of(1, 0) };
  const board: GraffitiBoard = {
    ...newBoard(2, 1),
    picture: Uint32Array.of(GREEN, GREEN),
    strokes: [stroke],
  };
  const frames = [Uint32Array.of(RED, BLACK)];
  // A pool of values for settings that start out empty. Each animation takes those that it has a
  // key for: 'Graffiti' takes the board, 'Pixel Art' the boards, 'Image' the frames and their
  // size, and 'Fire' nothing.
  const settings: object = { board, boards: [board, newBoard(2, 1)], frames, width: 2, height: 1 };
  const layers = (Object.keys(kinds) as AnimationName[]).map((name) => {
    const { first } = kinds[name];
    // `in` asks for the key and not for its value, so a setting that starts as undefined is filled
    // too.
    const own = Object.entries(settings).filter(([key]) => key in first);
    // Neither value is the default of `newLayer`, so a blend mode or frame rate lost on the way
    // would show.
    return newLayer(newAnimation(name, Object.fromEntries(own)), { blend: 'multiply', fps: 7 });
  });
  const document: EffectDocument = { category: 'text', name: undefined, layers };
  // 'Graffiti' and 'Pixel Art' have one name in files; they come back apart because only the first
  // writes `graffitiBoradValue`.
  expect(readDocument(writeDocument(document))).toEqual(document);
});

test('old and odd files open, with what is missing as it used to be', () => {
  // 'Basic' with a capital is not a key of `DocumentCategory`, but it still has to end up as
  // 'basic', which is also the fallback.
  expect(readDocument('{"category":"Basic","animation_layers":[]}')).toEqual({
    name: undefined,
    category: 'basic',
    layers: [],
  });
  // Has no name, category or fps, and a blend mode that doesn't exist.
  const bare = readDocument(
    '{"animation_layers":[{"animation":{"name":"Image","parameters":{}},"filter_mode":4,"blend_mode":"add"}]}',
  );
  // All settings of 'Image' have fallbacks, and these equal its first values, so empty parameters
  // give a new animation. The unknown blend mode becomes 'normal' and the missing fps 20.
  expect(bare.layers).toEqual([newLayer(newAnimation('Image'), { filter: 'aboveThreshold' })]);

  const settingsOf = (name: string, parameters: string) =>
    animationIn(fileOf(name, parameters))?.parameters;
  // 80 is brought down to the upper limit of 50, and the missing speed becomes 0.5.
  expect(
    settingsOf('Fading Pixel', '{"magnitude":80,"color":1,"use_random_color":false}'),
  ).toMatchObject({ magnitude: 50, speed: 0.5 });
  // The speed in the file is ignored. The color 1 stays as it is, without being made opaque.
  expect(settingsOf('Spectrum Histogram', '{"speed":0.7,"color":1}')).toEqual({
    speed: 0,
    color: 1,
  });
  // Mode 77 and direction 9 are unknown and fall back. The missing still color is taken from the
  // primary one, 5. The gradient color 16711680 is 0x00ff0000 and becomes opaque red, and the
  // empty entry gets position 0 and red.
  expect(
    settingsOf(
      'LumetLfx',
      '{"lfx_mode_type":77,"lfx_mode_id":1,"primary_color":5,"secondary_color":6,"gradient":[{"pos":10,"color":16711680},{}],"use_default_gradient":false,"direction":9}',
    ),
  ).toMatchObject({
    lfxModeType: 'solidColor',
    staticColor: 5,
    direction: 'backward',
    gradient: [
      { position: 10, color: RED },
      { position: 0, color: RED },
    ],
  });
  // A board without strokes: the picture alone is enough.
  const drawn = '{"graffitiBoradValue":{"column":2,"row":1,"rawColors":[1,2]},"speed":0.5}';
  expect(settingsOf('Graffiti', drawn)).toMatchObject({
    board: { columns: 2, rows: 1, picture: Uint32Array.of(1, 2), strokes: [] },
  });
  // Without `graffitiBoradValue` the layer is read as 'Pixel Art', hence `boards` in place of
  // `board`.
  expect(settingsOf('Graffiti', '{}')).toEqual({ boards: [], speed: 0.5 });
});

// Only settings with a fallback may be missing: 'Fire' could do without its speed, but not without
// the rest.
test.each([
  ['no text at all', ''],
  ['no object', '[]'],
  ['no layers', '{"name":"A"}'],
  ['an unknown filter', fileOf('Plasma', '{}').replace('"filter_mode":0', '"filter_mode":5')],
  ['a missing setting', fileOf('Fire', '{"speed":1.0}')],
  ['an unknown shape', fileOf('Grid', '{"shape":1}')],
])('a file with %s is refused', (_, text) => {
  // Wrapped in a function so that `expect` can catch the error; a direct call would end the test
  // before the check.
  expect(() => readDocument(text)).toThrow();
});

test('layers of later versions stay in the file to the letter', () => {
  // 'fire' in lower case is unknown. The numbers cover what plain `JSON` would shorten, 1.0 and
  // -2.00, next to 1.5 and to a text "1.0" that must keep its quotes.
  const unknown =
    '{"animation":{"name":"fire","parameters":{"heat":1.0,"label":"1.0","deep":[-2.00,{"a":1.5}]}},"blend_mode":"glow","filter_mode":9}';
  const text = `{"name":"Old","category":"basic","animation_layers":[${unknown}]}`;
  const document = readDocument(text);
  expect(document.layers[0]?.animation.name).toBe('Empty');
  // The layer goes back as the text kept in `unknownLayer`, so only the name differs.
  expect(writeDocument({ ...document, name: 'New' })).toBe(text.replace('Old', 'New'));

  // `scale` is a field of the document itself that `readDocument` doesn't take over, so
  // `writeDocument` would lose it. `renameDocument` works on the whole JSON and keeps it, with its
  // decimal.
  const later = text.replace('"name":"Old",', '"name":"Old","scale":2.0,');
  expect(renameDocument(later, 'New "1.0"')).toBe(later.replace('Old', 'New \\"1.0\\"'));
});

test('a drawing shows its strokes in their order', () => {
  // Without a gradient, so that every cell gets the plain color.
  const stroke = (color: number, ...cells: number[]) => ({
    color,
    gradient: undefined,
    cells: Uint32Array.from(cells),
  });
  const gradient = [
    { position: 0, color: BLACK },
    { position: 255, color: RED },
  ];
  const board: GraffitiBoard = {
    ...newBoard(3, 2),
    background: 0xff000005,
    picture: new Uint32Array(6).fill(GREEN),
    strokes: [
      stroke(RED, 0, 1),
      // Erased, although the gradient is still chosen; the last cell lies outside.
      { ...stroke(0, 1, 99), gradient },
      { ...stroke(GREEN, 4, 3), gradient },
    ],
  };
  // Red covers cells 0 and 1, then erasing uncovers the background in cell 1, and cell 99 is
  // ignored. The last stroke takes its colors from the gradient, not from its green, in the order
  // drawn: cell 4 comes first and is black, cell 3 is halfway and gets 0x7f of red. Cells 2 and 5
  // keep the green of the picture.
  expect([...boardPixels(board)]).toEqual([RED, 0xff000005, GREEN, 0xff7f0000, BLACK, GREEN]);
});

test('settings that hang together change together', () => {
  const grid = newAnimation('Grid');
  // A new 'Grid' has speed 0.3, rotation 4 and zoom 3. At 0.31 the zoom speed goes up to 4, while
  // the rotation stays at 4.
  expect(changeSettings(grid, { speed: 0.31 }).parameters).toMatchObject({
    speed: 0.31,
    rotationSpeed: 4,
    zoomSpeed: 4,
  });
  // It works the other way too: a slower rotation pulls the speed down to 0.1 and leaves the zoom
  // speed alone.
  expect(changeSettings(grid, { rotationSpeed: 1 }).parameters).toMatchObject({
    speed: 0.1,
    zoomSpeed: 3,
  });
  // The size of a cell is tied to nothing, so the speed stays.
  expect(changeSettings({ ...grid }, { cellWidth: 9 }).parameters).toMatchObject({ speed: 0.3 });
  const text = newAnimation('Text', { backAndForth: true });
  // Text that doesn't move can't go back and forth, so the setting is switched off with the
  // direction.
  expect(changeSettings(text, { direction: 'none' }).parameters.backAndForth).toBe(false);
});

test('documents are the same if their files are', () => {
  const { graffiti } = firstDocuments;
  // The clone is another object, so the shortcut for identical documents doesn't apply and the
  // written texts are compared.
  expect(isSameDocument(graffiti, structuredClone(graffiti))).toBe(true);
  expect(isSameDocument(graffiti, { ...graffiti, name: 'Other' })).toBe(false);
});
