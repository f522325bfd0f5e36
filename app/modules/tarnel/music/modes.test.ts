/*
 * Tests the models behind the music settings against virtual controllers: strip segments, matrix
 * colors and the layout. Most tests change a model and then compare what it shows with what
 * reached the controller, either as commands or in its stored configuration. The steps within a
 * test build on each other, so moving one changes the numbers expected after it.
 */
import { expect, test, vi } from 'vitest';
import { listenTo } from '../../../../tests/listenTo';
import { tarnelStrip } from '../../../../virtual/controllers/models';
import { BLACK, WHITE } from '../../../base/color';
import { defaultStripSegment } from '../../../device/records/MusicConfig';
import { home } from '../../../device/session/sessionFixture';
import { openGroup } from '../../../light/groupFixture';
import { lightOf } from '../../../light/lightOf';
import { MusicLayoutModel } from './layout/MusicLayoutModel';
import { MatrixMusicModel } from './matrix/MatrixMusicModel';
import { StripMusicModel } from './strip/StripMusicModel';

/**
 * Connects before the light is made and starts listening last. The configuration returned is the
 * virtual strip's own, so tests can look at what the controller has stored.
 */
async function open() {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await controller.connect();
  const light = lightOf({ kind: 'single', controller });
  const { musicConfig } = strip.config.behavior ?? expect.fail();
  return { light, sent: listenTo(strip), musicConfig };
}

const RED = [255, 0, 0];

test('segments share the pixels that the controller can drive', async () => {
  const { light, sent, musicConfig } = await open();
  const model = new StripMusicModel(light, 1);
  expect(model.mostPixels).toBe(1200);
  await model.setLength(600);
  await model.add();
  // A drag shows 700 although the room is only 600: 1200 less the 600 of the other segment. The
  // model doesn't limit a draft, and nothing is sent for it.
  model.dragLength(700);
  expect([model.lengths, model.room]).toEqual([[600, 700], 600]);
  await model.setLength(560);
  // The same length again sends nothing, which is why only one update with 560 is expected below.
  await model.setLength(560);
  // 600 + 560 leave 40 pixels, so the new segment gets 40 instead of the usual 60.
  await model.add();
  expect(model.segments.map(({ id, length }) => [id, length])).toEqual([
    [0, 600],
    [1, 560],
    [2, 40],
  ]);
  // No pixel is left now, so this adds nothing and sends no command.
  await model.add();
  model.select(1);
  await model.remove();
  // Removing the middle segment freed id 1 and 560 pixels. The new segment takes that id and the
  // usual 60, but stands last in the list.
  await model.add();
  // Lengths are sent as two bytes, the high one first: 2, 88 is 2 * 256 + 88 = 600, and 2, 48 is
  // 560.
  expect(sent()).toEqual([
    ['updateStripMusicSegment', 1, 0, 2, 88, 1, 1, 3, ...RED],
    ['addStripMusicSegment', 1, 1, 0, 60, 1, 1, 3, ...RED],
    ['updateStripMusicSegment', 1, 1, 2, 48, 1, 1, 3, ...RED],
    ['addStripMusicSegment', 1, 2, 0, 40, 1, 1, 3, ...RED],
    ['delStripMusicSegment', 1, 2, 0, 2],
    ['addStripMusicSegment', 1, 1, 0, 60, 1, 1, 3, ...RED],
  ]);
  // The selection is a position, not an id: the new segment with id 1 is at index 2.
  expect(model.selected).toBe(2);
  expect(musicConfig.stripModes.map(({ segments }) => segments.length)).toEqual([3, 1, 1, 1, 1]);
});

test('the strips of a group are edited as the one that is there', async () => {
  const [away, there, other] = [tarnelStrip(), tarnelStrip(), tarnelStrip()];
  const stored = other.config.behavior?.musicConfig.stripModes[0] ?? expect.fail();
  // This strip alone has a segment with id 1 already, 300 long. Adding id 1 through the group must
  // replace it rather than make a second one.
  stored.segments.push({ ...defaultStripSegment(), id: 1, length: 300 });
  const { members, light } = await openGroup([away, there, other]);
  // With the first member gone, the model has to show the state of one that is still connected.
  await members[0]?.disconnect();
  const model = new StripMusicModel(light, 1);
  await model.change({ mode: 4 });
  expect(model.segment.mode).toBe(4);
  await model.add();
  const lengths = () => stored.segments.map(({ id, length }) => [id, length]);
  await expect.poll(lengths).toEqual([
    [0, 60],
    [1, 60],
  ]);

  // What only one of them has stays.
  stored.segments.push({ ...defaultStripSegment(), id: 3 });
  // The segment was put straight into the virtual strip, so the configuration is read again before
  // the group removes anything.
  await members[2]?.readConfiguration();
  await model.remove();
  await expect.poll(lengths).toEqual([
    [0, 60],
    [3, 60],
  ]);
});

test('the colors of columns lie at equal distances, two to four of them', async () => {
  const { light, sent } = await open();
  const model = new MatrixMusicModel(light, 5);
  await model.remove();
  for (let count = 0; count < 3; count += 1) await model.add();
  const positions = () => model.mode.gradient.map(({ position }) => position);
  // Four colors divide 255 into three steps of 85. With three, the middle one at 127.5 is rounded
  // to 128.
  expect(positions()).toEqual([0, 85, 170, 255]);
  model.select(3);
  await model.setColor(WHITE);
  // The white color was the last and was selected, so the selection falls back from 3 to 2.
  await model.remove();
  expect([positions(), model.selected]).toEqual([[0, 128, 255], 2]);
  await model.reverse();
  await model.turn();
  expect(sent().at(-1)).toEqual([
    ...['setMatrixMusicColGradientColor', 5, 1, 3],
    ...[0, ...RED, 128, 0, 0, 255, 255, ...RED],
  ]);
  await model.add();
  expect(model.selected).toBe(2);
  // A solid black column counts as dark and shows no colors at all, not one black color.
  await model.setColumnColor(BLACK);
  await model.setColorType('solid');
  expect(model.shownColors).toEqual([]);
});

test('a matrix is never larger than the controller can drive, nor without a side', async () => {
  const { light } = await open();
  const model = new MusicLayoutModel(light);
  // 1200 / 40 is 30. Beside 5000 less than one pixel would fit, so 1 is the least, and a side of 0
  // counts as 1.
  expect([model.longestBeside(40), model.longestBeside(5000), model.longestBeside(0)]).toEqual([
    30, 1, 1200,
  ]);
});

test('a layout that the light hasn’t got can be saved again', async () => {
  const { light } = await open();
  const model = new MusicLayoutModel(light);
  model.set({ kind: 'matrix' });
  // The light refuses once without any fault in the controller. After the mock is restored, the
  // same save goes through.
  const change = vi.spyOn(light, 'change').mockResolvedValue(false);
  expect(await model.save()).toBe(false);
  expect(model.hasChanges).toBe(true);
  change.mockRestore();
  expect(await model.save()).toBe(true);
  expect(model.hasChanges).toBe(false);
});
