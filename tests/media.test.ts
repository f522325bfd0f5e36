/*
 * Gives files to a gallery page in a real browser and checks what becomes of them: frames, told by
 * their colors, or a sentence that says why there are none. `openGallery` opens the page, `choose`
 * hands a file to one of its figures, and `colorsIn` reads the canvases back. The files are made
 * on the spot, as GIFs by `testGif`, pictures on a canvas, videos by `recordVideo`, and drawings
 * as text. Mediabunny is imported for its types alone; the code that uses it runs in the page and
 * takes it from the window.
 */
import type * as Mediabunny from 'mediabunny';
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { testGif } from '../app/panel/media/gifFixture';
import { galleryOfTests } from './galleryOfTests';
import { recordVideo } from './recordVideo';
import { says } from './says';

const open = galleryOfTests();

/** `missing` are classes that older browsers lack. */
function openGallery(...missing: string[]): Promise<Page> {
  // Put in front of the worker's own script, these lines remove the classes before any of its code
  // can look for them.
  const lack = missing.map((name) => `delete self.${name};`).join('');
  return open('Pictures', {}, async (page) => {
    if (!lack) return;
    // The route is set in the callback given to `open`, as it has no effect on a worker script
    // that was loaded before.
    await page.route(/jobWorker.*\.js/, async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, body: lack + (await response.text()) });
    });
  });
}

interface ChosenFile {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

async function choose(page: Page, state: string, file: ChosenFile) {
  const figure = page.getByRole('figure').filter({ has: page.getByText(state, { exact: true }) });
  // Listening starts before the click, so that the chooser can't open unnoticed.
  const asked = page.waitForEvent('filechooser');
  await figure.getByRole('button', { name: 'chooseMedia' }).click();
  await (await asked).setFiles(file);
  return figure;
}

/**
 * The strings used here are plain ASCII, so each character becomes one byte. That also goes for
 * the `\0` in made-up file heads.
 */
const fileOf = (name: string, mimeType: string, content: Uint8Array | string): ChosenFile => ({
  name,
  mimeType,
  buffer: Buffer.from(content as Uint8Array),
});

/** The color in the middle of each half of the frames that are shown: R, G, B, or - for dark. */
const colorsIn = (figure: Locator) =>
  figure.evaluate((element) => {
    // What is out of sight isn't drawn anew, and a click that has to wait scrolls the page.
    element.scrollIntoView({ block: 'nearest' });
    return [...element.querySelectorAll('canvas')].map((canvas) => {
      // The pixels are read from a copy with a 2D context of its own, whatever kind of context the
      // shown canvas has.
      const copy = new OffscreenCanvas(canvas.width, canvas.height).getContext('2d');
      copy?.drawImage(canvas, 0, 0);
      return [0.25, 0.75]
        .map((share) => {
          const at = [Math.round(canvas.width * share), Math.round(canvas.height / 2)] as const;
          // A square of 18 by 18 pixels around the point, with four numbers for each pixel. Below,
          // `index % 4` sorts them into red, green and blue, and leaves out the fourth, the
          // opacity.
          const data = [...(copy?.getImageData(at[0] - 9, at[1] - 9, 18, 18).data ?? [])];
          const most = [0, 1, 2].map((part) =>
            Math.max(...data.filter((_, index) => index % 4 === part)),
          );
          const brightest = Math.max(...most);
          // Below 90 counts as dark. If two parts are equally bright, `indexOf` finds the first,
          // so yellow would be read as R.
          return brightest < 90 ? '-' : 'RGB'[most.indexOf(brightest)];
        })
        .join('');
    });
  });

/**
 * The first frame is red all over, and the second paints just the left column green. The red on
 * the right has to stay from the first one, so the frames read RR and then GR.
 */
const gif = testGif(
  [2, 2],
  [0, 0xff0000, 0x00ff00],
  [
    { place: [0, 0, 2, 2], values: [1, 1, 1, 1] },
    { place: [0, 0, 1, 2], values: [2, 2], hundredths: 20 },
  ],
);

test.each([
  ['by the browser', []],
  ['in browsers that only show them', ['ImageDecoder', 'VideoDecoder']],
])('GIFs and videos are unpacked %s', async (_, missing) => {
  const page = await openGallery(...missing);
  const moving = await choose(page, 'A GIF', fileOf('a.gif', 'image/gif', gif));
  await moving.getByText('2 frames, 7 a second').waitFor();
  await expect.poll(() => colorsIn(moving)).toEqual(['RR', 'GR']);

  const content = await recordVideo(page);
  const video = await choose(page, 'A video', fileOf('a.webm', 'video/webm', content));
  await video.getByText(/^\d+ frames, \d+ a second/).waitFor();
  // The number of frames isn't fixed, so the two ends are compared: the right half is dark in the
  // first frame and blue in the last.
  await expect.poll(async () => (await colorsIn(video)).at(0)).toBe('R-');
  await expect.poll(async () => (await colorsIn(video)).at(-1)).toBe('RB');
});

test.each(['WebM', 'MP4'] as const)(
  'a %s that was cut off gives the frames that it has',
  async (kind) => {
    const page = await openGallery();
    const whole = await recordVideo(page, kind);
    // The last 30% are cut away, and with them whatever the format writes at the end of a file.
    const half = whole.subarray(0, Math.round(whole.length * 0.7));
    // Without an ending or a type, the kind of file has to be found out from its content.
    const video = await choose(page, 'A video', fileOf('a', '', half));
    const text = video.getByText(/^\d+ frames, \d+ a second/);
    await text.waitFor();
    // `parseInt` stops at the first character that is no digit, so "24 frames, 12 a second" would
    // give 24.
    expect(Number.parseInt(await text.innerText(), 10)).toBeGreaterThan(10);
  },
);

/** Red on the left, blue on the right. */
async function paintHalves(page: Page, type: string): Promise<Uint8Array> {
  const bytes = await page.evaluate(async (type) => {
    const canvas = new OffscreenCanvas(400, 300);
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
    context.fillStyle = '#f00';
    context.fillRect(0, 0, 200, 300);
    context.fillStyle = '#00f';
    context.fillRect(200, 0, 200, 300);
    const picture = await canvas.convertToBlob({ type });
    // The bytes leave the page as a plain array of numbers and are made into bytes again outside.
    return [...new Uint8Array(await picture.arrayBuffer())];
  }, type);
  return Uint8Array.from(bytes);
}

/** The same as a photo whose camera was held upside down. */
async function takePhoto(page: Page): Promise<Uint8Array> {
  // The first two bytes of a JPEG have to stay in front, so they are split off and the notes go in
  // right behind them.
  const [first, second, ...rest] = await paintHalves(page, 'image/jpeg');
  const turned = [0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, 3, 0, 0];
  const notes = [0x4d, 0x4d, 0, 42, 0, 0, 0, 8, 0, 1, ...turned, 0, 0, 0, 0];
  // The length counts its own two bytes, the six after them and the notes: 8 + 26 = 34. It is
  // written into the lower byte alone, so it has to stay below 256.
  const head = [0xff, 0xe1, 0, 8 + notes.length, 0x45, 0x78, 0x69, 0x66, 0, 0, ...notes];
  return Uint8Array.from([first ?? 0, second ?? 0, ...head, ...rest]);
}

const drawing =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 1"><path fill="#f00" d="M0 0h1v1H0z"/></svg>';

test('of a picture, the part is kept that the user cuts out, as it stands upright', async () => {
  const page = await openGallery();
  // The photo is the one picture that says it is upside down, so its halves change places: BR
  // instead of RB. The drawing fills the left half of its area and leaves the right one dark.
  for (const [file, colors] of [
    [fileOf('a.jpg', 'image/jpeg', await takePhoto(page)), 'BR'],
    [fileOf('a.png', 'image/png', await paintHalves(page, 'image/png')), 'RB'],
    [fileOf('a.svg', 'image/svg+xml', drawing), 'R-'],
  ] as const) {
    const picture = await choose(page, 'A picture', file);
    await page.getByRole('button', { name: 'Done' }).click();
    await expect.poll(() => colorsIn(picture)).toEqual([colors]);
  }
});

/** Browsers without the right to its pictures play the sound alone. */
async function recordHevc(page: Page): Promise<Uint8Array> {
  // The recording itself isn't used. What follows takes `Mediabunny` from the window, so it has to
  // be there by then.
  await recordVideo(page);
  const bytes = await page.evaluate(async () => {
    const { AudioBufferSource, BufferTarget, EncodedPacket, EncodedVideoPacketSource, ...rest } = (
      window as unknown as { Mediabunny: typeof Mediabunny }
    ).Mediabunny;
    const target = new BufferTarget();
    const output = new rest.Output({ format: new rest.Mp4OutputFormat(), target });
    // This source takes packets that are already encoded, so the browser needs no HEVC encoder.
    const pictures = new EncodedVideoPacketSource('hevc');
    const sound = new AudioBufferSource({ codec: 'opus', bitrate: 64_000 });
    output.addVideoTrack(pictures);
    output.addAudioTrack(sound);
    await output.start();
    const description = new Uint8Array(23).fill(1);
    const decoderConfig = {
      codec: 'hvc1.1.6.L93.B0',
      codedWidth: 64,
      codedHeight: 64,
      description,
    };
    // The packet is 99 zero bytes and holds no real picture. The file merely has to declare a
    // video track in HEVC, one second long.
    await pictures.add(new EncodedPacket(new Uint8Array(99), 'key', 0, 1), { decoderConfig });
    // 48,000 samples at 48,000 a second make one second of silence, as long as the picture.
    await sound.add(new AudioBuffer({ length: 48_000, sampleRate: 48_000 }));
    await output.finalize();
    return [...new Uint8Array(target.buffer as ArrayBuffer)];
  });
  return Uint8Array.from(bytes);
}

/** Each mask has the one before twice, so that all of the drawing is painted thousands of times. */
const endless = `<svg xmlns="http://www.w3.org/2000/svg" width="9000" height="9000">
  ${Array.from({ length: 12 }, (_, mask) => {
    const before = `mask="url(#m${mask - 1})"`;
    const all = `<rect width="9000" height="9000" fill="#fff" ${before}/>`;
    return `<mask id="m${mask}"><g ${before}>${all}</g></mask>`;
  }).join('')}
  <rect width="9000" height="9000" mask="url(#m11)"/>
</svg>`;

/** Each part shows the one before ten times: a billion shapes in all. */
const copied = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9">
  <defs><rect id="p0" width="1" height="1"/>${Array.from(
    { length: 9 },
    (_, part) => `<g id="p${part + 1}">${`<use href="#p${part}"/>`.repeat(10)}</g>`,
  ).join('')}</defs>
  <use href="#p9"/>
</svg>`;

/**
 * A small file that would unpack to a lot: 11,000 x 11,000 are 121 million pixels a frame, and
 * there are 200 frames, though each paints a single pixel.
 */
const huge = testGif(
  [11_000, 11_000],
  [0, 0xff0000],
  Array.from({ length: 200 }, () => ({ place: [0, 0, 1, 1] as const, values: [1] })),
);

test("what can't be used ends in a sentence", async () => {
  const page = await openGallery();
  const photo = await paintHalves(page, 'image/jpeg');
  // Finds the pair of bytes near which the pixels begin. The cut below keeps all before it and 20
  // bytes from there on, so the head is whole but the picture isn't.
  const firstPixel = photo.findIndex((byte, at) => byte === 0xff && photo[at + 1] === 0xda);
  for (const [state, content, words] of [
    ['A video', await recordHevc(page), "This phone can't read HEVC files."],
    ['A picture', endless, 'too large'],
    ['A picture', copied, 'too large'],
    ['A GIF', huge, 'too large'],
    ['A GIF', 'RIFF', 'Please choose a GIF file!'],
    ['A video', gif, 'Please select video file!'],
    ['A video', 'RIFF\0\0\0\0AVI LIST', "This phone can't read AVI files."],
    ['A video', '\0\0\0\x18ftypisom\0\0\0\0isom', 'Unable to parse the media file.'],
    ['A picture', '\0\0\0\x18ftypheic\0\0\0\0', "This phone can't read HEIC files."],
    ['A picture', photo.subarray(0, firstPixel + 20), 'Unable to parse the media file.'],
  ] as const) {
    // Drawings are given their type, and the other files have none and must be told by their
    // content. A `Uint8Array` as a string is a row of numbers, so it can't be mistaken for a
    // drawing.
    const type = String(content).startsWith('<svg') ? 'image/svg+xml' : '';
    // The choice is passed as a function, so that `says` can start it itself and see the sentence
    // it leads to.
    await says(page, words, () => choose(page, state, fileOf('a', type, content)));
  }
});
