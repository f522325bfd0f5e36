/*
 * Checks what happens to a change made for a whole group while one member is away. Each test draws
 * through changeOfAll while the second strip is disconnected, connects it again, and after that
 * calls open, which runs keepTogether as an open page would. The outcome is read from the virtual
 * strips themselves, not from what the app believes of them. Connecting before open matters, since
 * it shows that the change waits for the page.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import { pcStrip } from '../../../virtual/controllers/models';
import { BLUE, GREEN, RED } from '../../base/color';
import { openGroup } from '../groupFixture';
import { lightOf } from '../lightOf';
import { keepTogether } from './bringTogether';
import { changeOfAll } from './missedChanges';

/** A group of two strips, one of which is away, with its page open until the result is called. */
async function openWithoutOne() {
  const strips = [pcStrip(), pcStrip()];
  const { members, light } = await openGroup(strips);
  const [there = expect.fail(), away = expect.fail()] = members;
  await away.disconnect();
  const draw = (color: number, on = light) =>
    on.change(
      changeOfAll(on, [
        'saveDiyLfx',
        { modeId: 1, segments: [{ pixelCount: 9, position: 0, color }] },
      ]),
    );
  // keepTogether starts at once; what it returns is called when the test ends.
  const open = () => onTestFinished(keepTogether(light));
  const drawn = () => strips.map((strip) => firstPort(strip).lfx.diy.segments[0]?.color);
  return { strips, light, there, away, draw, drawn, open };
}

test('a light that comes back to its group gets what was last set for all meanwhile, also if the page was closed', async () => {
  const { strips, light, away, draw, drawn, open } = await openWithoutOne();
  await draw(RED);
  // This takes the place of RED in what is stored for the strip, since both are of the same kind;
  // the operating mode below is kept beside it.
  await draw(BLUE);
  await light.change(changeOfAll(light, ['switchOperatingMode', 'pc']));
  await away.connect();
  expect(drawn()).not.toEqual([BLUE, BLUE]);
  open();
  await expect.poll(drawn).toEqual([BLUE, BLUE]);
  await expect.poll(() => strips.map(({ config }) => config.operationMode)).toEqual(['pc', 'pc']);
});

test('a light that is lost while somebody draws gets the end of it, whatever it has heard before', async () => {
  const { strips, away, draw, drawn, open } = await openWithoutOne();
  await away.connect();
  await draw(RED);
  await away.disconnect();
  // The strip was told RED less than UNNOTICED_MS ago, so BLUE is stored without a `before` and
  // gets sent although the strip now keeps something else.
  firstPort(strips[1] ?? expect.fail()).lfx.diy.segments = [];
  await draw(BLUE);
  await away.connect();
  open();
  await expect.poll(drawn).toEqual([BLUE, BLUE]);
});

test.each<[string, (opened: Awaited<ReturnType<typeof openWithoutOne>>) => Promise<unknown>]>([
  [
    'has been drawn on by itself since',
    ({ draw, away }) => draw(GREEN, lightOf({ kind: 'single', controller: away })),
  ],
  [
    'has been drawn on by another phone since',
    async ({ strips: [, strip = expect.fail()], away }) => {
      await away.disconnect();
      // Written past the app, so what the strip keeps no longer equals the stored `before`, and
      // BLUE is dropped.
      firstPort(strip).lfx.diy.segments = [{ pixelCount: 9, position: 0, color: GREEN }];
      await away.connect();
    },
  ],
  ['comes back the next day', async () => vi.setSystemTime(Date.now() + 24 * 60 * 60_000)],
])('a light that %s keeps its own colors', async (_, happens) => {
  // The last case moves the clock by 24 hours, past the one hour in KEPT_MS.
  onTestFinished(() => void vi.useRealTimers());
  const opened = await openWithoutOne();
  const { strips, there, away, draw, drawn, open } = opened;
  await draw(BLUE);
  await away.connect();
  await happens(opened);
  const [, own] = drawn();
  await there.operations.setLfxSpeed(3);
  open();
  // It hears this after whatever it has missed.
  await expect.poll(() => strips.map((strip) => firstPort(strip).lfx.speed)).toEqual([3, 3]);
  expect(drawn()).toEqual([BLUE, own]);
});
