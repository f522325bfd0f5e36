/*
 * Tests what happens to media before it reaches the LEDs: recognizing and refusing files, decoding
 * GIFs, choosing the moments of a video and adapting colors. The files are built in memory, by
 * `testGif` or from strings with one letter for each byte, and hold little more than the header
 * that a check reads. Most tests are tables, where a row gives a name, the input and what has to
 * come out.
 */
import { expect, test } from 'vitest';
import { checkFile, type MediaKind } from './checkFile';
import { type TestFrame, testGif } from './gifFixture';
import { ledColor } from './ledColors';
import { readGif } from './readGif';
import { videoTimes } from './videoFrames';

/**
 * Encoding the text as UTF-8 instead would make two bytes of a letter such as \xff and move all
 * that follows.
 */
const bytesOf = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));

/**
 * `size` is eight bytes, four for the width and four for the height, and lands at byte 16, where
 * the size is read.
 */
const pngOf = (size: string) => bytesOf(`\x89PNG\r\n\x1a\n\0\0\0\rIHDR${size}\x08\x06\0\0\0`);

/**
 * A block of notes comes first, then a byte that only fills up, then the frame with height 16 and
 * width 32. Finding the size takes both kinds of step in the search.
 */
const smallJpeg = '\xff\xd8\xff\xe1\0\x06Exif\xff\xff\xc0\0\x11\x08\0\x10\0\x20\x03';

// The limit is 1 << 27 points: 4096 by 4096 is 1 << 24 and passes, 65535 by 65535 doesn't. Files
// that tell no size, like the drawing and the HEIC header here, count as one point and pass.
test.each<[string, MediaKind, Uint8Array<ArrayBuffer>, string]>([
  ['a GIF', 'gif', testGif([1, 1], [0], []), 'GIF'],
  ['a picture of another kind', 'gif', bytesOf(smallJpeg), 'noGif'],
  ['a photo', 'picture', bytesOf(smallJpeg), 'JPEG'],
  ['a drawing', 'picture', bytesOf('<?xml version="1.0"?>\n<svg xmlns="x"/>'), 'SVG'],
  ['a photo of a phone', 'picture', bytesOf('\0\0\0\x18ftypheic\0\0\0\0'), 'HEIC'],
  ['a video', 'video', bytesOf('\0\0\0\x18ftypisom\0\0\0\0'), 'MP4'],
  ['a list of addresses', 'video', bytesOf('#EXTM3U\nhttp://127.0.0.1/'), 'noVideo'],
  ['a picture named as a video', 'video', bytesOf(smallJpeg), 'noVideo'],
  ['nothing', 'picture', bytesOf(''), 'unreadable'],
  ['a normal size', 'picture', pngOf('\0\0\x10\0\0\0\x10\0'), 'PNG'],
  [
    'more than a phone has memory for',
    'picture',
    pngOf('\0\0\xff\xff\0\0\xff\xff'),
    'pictureTooLarge',
  ],
  ['the same in a GIF', 'gif', bytesOf('GIF89a\xff\xff\xff\xff\0\0\0'), 'pictureTooLarge'],
  [
    'the same in a photo',
    'picture',
    bytesOf(smallJpeg.replace('\0\x10\0\x20', '\xff\xff\xff\xff')),
    'pictureTooLarge',
  ],
  [
    'the same beside a small picture of it',
    'picture',
    bytesOf(
      '\0\0\0\x10ftypavif\0\0\0\0' +
        '\0\0\0\x14ispe\0\0\0\0\0\0\0\x40\0\0\0\x40' +
        '\0\0\0\x14ispe\0\0\0\0\0\0\xff\xff\0\0\xff\xff',
    ),
    'pictureTooLarge',
  ],
])('%s, wanted as a %s', async (_, kind, bytes, expected) => {
  // A refusal becomes its message, so that one column can hold either a format or a problem.
  const found = await checkFile(new Blob([bytes]), kind).catch(({ message }) => message);
  expect(found).toBe(expected);
});

/**
 * Indexes into `colors`. NONE is a real blue there, so it would show up as a "B" if a decoder
 * painted it despite `transparent`.
 */
const [BLACK, RED, GREEN, NONE] = [0, 1, 2, 3];
const colors = [0x000000, 0xff0000, 0x00ff00, 0x0000ff];
const whole = [0, 0, 2, 2] as const;

/** What each frame shows, with a letter for each point. */
const shownIn = (file: Uint8Array) =>
  Array.from(readGif(file), ({ pixels }) =>
    [0, 1, 2, 3]
      .map((point) => {
        const [red, green, , alpha] = pixels.subarray(point * 4);
        // Tells a point that was left empty or cleared from one painted black, which gives "B".
        if (!alpha) return '.';
        if (red) return 'R';
        return green ? 'G' : 'B';
      })
      .join(''),
  );

// A disposal takes effect before the next frame, so its result shows one entry later than the
// frame that asks for it.
test.each<[string, string[], TestFrame[]]>([
  [
    'paints each frame over the last one',
    ['RRRR', 'RRRG'],
    [
      { place: whole, values: [RED, RED, RED, RED] },
      { place: [1, 1, 1, 1], values: [GREEN] },
    ],
  ],
  [
    'leaves what is transparent',
    ['RRRR', 'GRRG'],
    [
      { place: whole, values: [RED, RED, RED, RED] },
      { place: whole, values: [GREEN, NONE, NONE, GREEN], transparent: NONE },
    ],
  ],
  [
    'clears a frame, and only where it was',
    ['R...', 'RG..', 'R.B.'],
    [
      { place: [0, 0, 1, 1], values: [RED] },
      { place: [1, 0, 1, 1], values: [GREEN], disposal: 2 },
      { place: [0, 1, 1, 1], values: [BLACK] },
    ],
  ],
  [
    'undoes a frame',
    ['RRRR', 'GGGG', 'RRRB'],
    [
      { place: whole, values: [RED, RED, RED, RED] },
      { place: whole, values: [GREEN, GREEN, GREEN, GREEN], disposal: 3 },
      { place: [1, 1, 1, 1], values: [BLACK] },
    ],
  ],
  [
    'ignores a frame that reaches over the edge',
    ['RRRR', 'RRRR'],
    [
      { place: whole, values: [RED, RED, RED, RED] },
      { place: [1, 0, 2, 2], values: [GREEN, GREEN, GREEN, GREEN] },
    ],
  ],
])('a GIF %s', (_, expected, frames) => {
  expect(shownIn(testGif([2, 2], colors, frames))).toEqual(expected);
});

test('a large GIF comes out point by point, in rows that came in another order; cut off, as far as it goes', () => {
  // With 256 colors, words get the codes 258 to 4095, so the dictionary is given up after 3838 of
  // them; 14400 values are enough for that to happen repeatedly.
  const side = 120;
  // Nearly without repetitions, so that the dictionary is filled several times.
  const values = Array.from({ length: side * side }, (_, at) => (at * at * 31 + (at >> 3)) % 251);
  // Color and index are the same number, so the blue channel gives back the packed value.
  const palette = Array.from({ length: 256 }, (_, value) => value);
  const place = [0, 0, side, side] as const;
  const file = testGif([side, side], palette, [
    { place, values },
    { place, values, isInterlaced: true },
  ]);
  const blueOf = (pixels: Uint8ClampedArray) =>
    Array.from({ length: side * side }, (_, at) => pixels[at * 4 + 2]);
  const frames = Array.from(readGif(file), ({ pixels }) => blueOf(pixels));
  expect(frames[0]).toEqual(values);
  // Interlaced rows come as 0, 8, 16 and so on, then 4, 12, then 2, 6, and the odd ones last. The
  // first four rows of the data therefore belong here.
  const rows = [0, 8, 16, 24].flatMap((row) => frames[1]?.slice(row * side, (row + 1) * side));
  expect(rows).toEqual(values.slice(0, 4 * side));
  // Row 1 starts the last pass. The three passes before it take 15, 15 and 30 rows, so it is row
  // 60 of the data, half of the side.
  expect(frames[1]?.slice(side, 2 * side)).toEqual(
    values.slice((side / 2) * side, (side / 2 + 1) * side),
  );

  // The cut falls into the second frame, which is dropped as a whole. Nine bytes end within the
  // size of the picture, and that gives no frames instead of an error.
  expect(Array.from(readGif(file.subarray(0, file.length - 500)))).toHaveLength(1);
  expect(Array.from(readGif(file.subarray(0, 9)))).toEqual([]);
});

const panel = { width: 32, height: 16 };
const usual = { width: 1920, height: 1080, seconds: 10, framesPerSecond: 60 };

// At most 25 frames are taken per second and at least one: 10 seconds at 60 give 250, at 0.5 they
// give 10. The square of 1200 has fewer points than the usual video and is still refused, so the
// product of the sides can't be what decides.
test.each([
  ['stands upright', { width: 1080, height: 1920 }, 250, 25],
  ['is slow', { framesPerSecond: 0.5 }, 10, 1],
  ['is as long as can be', { seconds: 90 }, 2250, 25],
  ['tells no length', { seconds: undefined }, 1, 25],
  ['is too long', { seconds: 90.2 }, 'tooLong', 0],
  ['is too wide', { width: 1921 }, 'tooManyPixels', 0],
  ['is too high', { width: 1200, height: 1200 }, 'tooManyPixels', 0],
])('a video that %s', (_, changes, count, rate) => {
  // A function, because `toThrow` has to make the call itself to catch the error.
  const look = () => videoTimes({ ...usual, ...changes }, panel);
  if (typeof count === 'string') {
    expect(look).toThrow(count);
    return;
  }
  expect([look().times.length, look().framesPerSecond]).toEqual([count, rate]);
});

test('a long video on a large panel has fewer frames, but all of its length', () => {
  const { times, framesPerSecond } = videoTimes(
    { ...usual, seconds: 90 },
    { width: 256, height: 108 },
  );
  // 256 by 108 LEDs leave room for 303 frames. Over 90 seconds, 3 per second make 270, while 4
  // would make 360.
  expect(framesPerSecond).toBe(3);
  expect(times.at(-1)).toBeGreaterThan(89);
});

test('LEDs get darker shadows and richer lights', () => {
  const hex = (red: number, green: number, blue: number) => ledColor(red, green, blue).toString(16);
  expect(hex(255, 0, 0)).toBe('ffff0000');
  expect(hex(255, 255, 255)).toBe('ffffffff');
  expect(hex(128, 64, 32)).toBe('ff804020');
  // Too dark to be meant; half of the way; and nearly twice as far from white.
  expect(hex(22, 22, 0)).toBe('ff000000');
  // 27 / 255 is about 0.106, 0.53 of the way from 0.09 to 0.12, and 0.53 * 27 rounds to 14, or 0e.
  expect(hex(27, 27, 27)).toBe('ff0e0e0e');
  // At full brightness the distance from the strongest channel grows by 1.8: 50 becomes 90 and 100
  // becomes 180, leaving 165 and 75.
  expect(hex(255, 205, 155)).toBe('ffffa54b');
});
