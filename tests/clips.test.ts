/*
 * Shows a GIF and then a video on a virtual light and checks that the page, the panel and the
 * stored recording have the same pictures. One test body runs for a node and for a matrix; the
 * table gives it what differs, above all how frames are read from live output and from stored
 * data. Pictures become strings, so that sets and matchers can compare them. The steps build on
 * each other: the pictures gathered from the first file are what the saved and the recorded effect
 * are measured against.
 */
import { expect, test } from 'vitest';
import { testGif } from '../app/panel/media/gifFixture';
import { quilletNode, voskerMatrix } from '../virtual/controllers/models';
import { readMatrixPicture, readRecording } from '../virtual/controllers/recordings';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { giveFile } from './giveFile';
import { openLight, openTab, press, slider } from './openLight';
import { asDots, fromFrame, fromWire, panel, shownByNode, shownOn } from './panelLights';
import { recordVideo } from './recordVideo';
import { touchable } from './touchable';
import { goTo, layOutPanel } from './ways';

/**
 * These are places in the palette of the GIF, not colors. CLEAR shares place 0 with white, and is
 * see-through only in the frame that names it as transparent.
 */
const [CLEAR, RED, GREEN, BLUE] = [0, 1, 2, 3];
const third = (color: number) => Array<number>(15).fill(color);

/** Three stripes. Each frame changes one of them, after another time and with what it leaves out. */
const gif = testGif(
  [9, 5],
  [0xffffff, 0xff0000, 0x00ff00, 0x0000ff],
  [
    {
      place: [0, 0, 9, 5],
      values: Array.from({ length: 45 }, (_, at) => RED + Math.floor((at % 9) / 3)),
      hundredths: 20,
    },
    { place: [0, 0, 3, 5], values: third(BLUE), disposal: 2, hundredths: 50 },
    { place: [3, 0, 3, 5], values: third(RED), hundredths: 30 },
    {
      place: [3, 0, 6, 5],
      values: Array.from({ length: 30 }, (_, at) => (at % 6 < 3 ? CLEAR : GREEN)),
      transparent: CLEAR,
      hundredths: 20,
    },
  ],
);

/** The colors in the middle of each stripe. */
const stripesOf = (cells: readonly number[][]) =>
  [5, 16, 27]
    .map((column) => cells[8 * panel.width + column] ?? [])
    .map((color) => 'RGB'[color.findIndex((level) => level > 200)] ?? '-')
    .join('');

/**
 * As a filter, it drops a frame that equals the one before: RGB, RGB, BGB becomes RGB, BGB. The
 * first one stays, as nothing is at index -1.
 */
const isNews = (frame: string, at: number, frames: readonly string[]) => frame !== frames[at - 1];
const asSeen = (frames: readonly number[][][]) => frames.map((cells) => String(asDots(cells)));

const nothing: Uint8Array = new Uint8Array();
const framesOfMatrix = (data = nothing) => (readMatrixPicture(data)?.frames ?? []).map(fromFrame);
const framesOfNode = (data = nothing) => (readRecording(data)?.frames ?? []).map(fromWire);

/** Where a light has what it shows while somebody edits, and how it keeps that. */
const node = { live: (light: VirtualController) => [shownByNode(light)], framesIn: framesOfNode };
const matrix = {
  // A matrix is sent the whole effect, so this gives all its frames at once, where a node gives
  // just the one of the moment.
  live: ({ memory }: VirtualController) => framesOfMatrix(memory.previewed),
  framesIn: framesOfMatrix,
};

test.each([
  [
    'a node',
    () => quilletNode({ name: 'Wall' }),
    'Scenes',
    node,
    ['Create Scene', 'Add a layout', 'Regular', layOutPanel],
  ],
  ['a matrix', () => voskerMatrix({ name: 'Wall', ...panel }), 'Creative', matrix, ['All effects']],
] as const)(
  'a GIF and a video are on the panel of %s as on the page, and so the light keeps them',
  async (_, makeLight, tab, { live, framesIn }, way) => {
    const app = await openLight(makeLight(), 'lan', tab);
    const { page, light } = app;
    await page.emulateMedia({ reducedMotion: 'no-preference' });
    await openTab(page, tab);

    const kept = () => framesIn(light.memory.scenes.at(-1)?.data);

    /** What moves on the page, each picture once, when the panel has shown the same. */
    async function isSame(name: string, count: number): Promise<string[]> {
      const onPage = new Set<string>();
      const onPanel = new Set<string>();
      await expect
        .poll(async () => {
          // Both sets grow from poll to poll, since page and panel need not show the same picture
          // at the same moment.
          for (const frame of asSeen(live(light))) onPanel.add(frame);
          const shown = await shownOn(page, name);
          // Nothing has been chosen yet, or the file is still being read.
          if (stripesOf(shown) !== '---') onPage.add(String(shown));
          // Enough different pictures must have been on the page, and each of them on the panel.
          // The panel may have shown more.
          return onPage.size >= count && [...onPage].every((frame) => onPanel.has(frame));
        })
        .toBe(true);
      return [...onPage];
    }

    async function keep(name: string): Promise<string[]> {
      const before = light.memory.scenes.length;
      await press(page, tab === 'Scenes' ? 'REC' : 'Add to favorites');
      if (tab === 'Scenes') {
        await page.getByRole('textbox').and(touchable(page)).fill(name);
        await press(page, 'Record');
      }
      await expect.poll(() => light.memory.scenes.length).toBe(before + 1);
      // A picture that lasts fills several frames in a row. Without these repeats, the result can
      // be compared with what isSame gives.
      return asSeen(kept()).filter(isNews);
    }

    async function saveAndOpen(name: string): Promise<void> {
      await press(page, 'Save');
      await page.getByRole('textbox').and(touchable(page)).fill(name);
      await press(page, 'OK');
      await press(page, 'Back');
      await goTo(['/scene_template', new RegExp(`^${name}`)], app);
    }

    await goTo(['/scene_template', ...way, /^GIF/], app);
    await giveFile(page, /gif file/, ['holiday-in-the-mountains.gif', 'image/gif', gif]);
    await page.getByText('holiday-in....ntains.gif').waitFor();
    await page.getByText('4 frames', { exact: true }).waitFor();
    const moving = await isSame('GIF', 4);
    await giveFile(page, /^holiday/, ['other.gif', 'image/gif', gif]);
    await page.getByText('other.gif').waitFor();
    await press(page, 'Undo');
    await page.getByText('holiday-in....ntains.gif').waitFor();
    await press(page, 'Undo');
    // The second Undo takes away the first file as well. A matrix that has no frames at all also
    // counts as dark here.
    await expect
      .poll(() =>
        live(light)
          .flat(2)
          .some((level) => level > 0),
      )
      .toBe(false);
    await press(page, 'Redo');
    await page.getByText('4 frames', { exact: true }).waitFor();
    await expect
      .poll(() =>
        live(light)
          .flat(2)
          .some((level) => level > 0),
      )
      .toBe(true);
    // At the right end of the slider, a matrix shows 25 frames a second, too.
    const { speed } = readMatrixPicture(light.memory.previewed ?? nothing) ?? {};
    if (speed) expect(Number(await slider(page, 'Speed').inputValue())).toBe(speed / 20);
    await saveAndOpen('Stripes');
    // A loop can be caught at any of its pictures, so the order doesn't count. Sorting changes the
    // array in place, and the next line relies on that.
    expect((await isSame('Stripes', 4)).sort()).toEqual(moving.sort());
    expect((await keep('Stripes')).sort()).toEqual(moving);
    // Blue covers the left stripe and is cleared again by its disposal; then red fills the middle.
    // At last green fills the right, while the transparent half of that frame lets the red stay.
    expect(kept().map(stripesOf).filter(isNews)).toEqual(['RGB', 'BGB', '-RB', '-RG']);
    await press(page, 'Back');

    await goTo(['/scene_template', /^Video/], app);
    await giveFile(page, /video file/, ['a.webm', 'video/webm', await recordVideo(page)]);
    await page
      .getByText(/^\d+ frames$/)
      .and(touchable(page))
      .waitFor();
    await isSame('Video', 2);
    await saveAndOpen('Clip');
    const played = await isSame('Clip', 2);
    // Polling can miss pictures of a video, so the recording may hold more than were seen, but not
    // fewer.
    expect(await keep('Clip')).toEqual(expect.arrayContaining(played));
    expect(stripesOf(kept().at(-1) ?? [])).toMatch(/^R.B$/);
  },
);
