/*
 * Measures drawing on the Graffiti page in two ways. Thirty short lines give the delay from a
 * touch's movement until the panel's output lights up, and one long curve gives the frames that
 * the page drops. Touches enter through the browser's debugging protocol, while the panel's state
 * is read directly from `node.memory`. The processor is throttled only for the curve, so the
 * delays are those at full speed.
 */
import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { goTo } from '../tests/ways';
import { droppedFrames } from './droppedFrames';
import type { Measurement } from './Figure';
import { withPanel } from './withPanel';

const SLOWER = 4;
const MOVES = 300;
const MOVE_EVERY_MS = 8;
const LINES = 30;

/** A finger that draws, while a panel shows each of its movements. */
export const measureDrawing: Measurement = () =>
  withPanel(async (app, node) => {
    const { page } = app;
    await goTo(['/scene_template', /^Graffiti/, 'Graffiti Animation'], app);
    const touch = await fingerOn(page);
    // A panel that has no output 0 yet counts as dark.
    const isLit = () => node.memory.outputs.get(0)?.some((level) => level > 0) ?? false;

    const times: number[] = [];
    for (let line = 0; line < LINES; line += 1) {
      await touch('touchStart', 0.2, 0.5);
      const startedAt = performance.now();
      await touch('touchMove', 0.3, 0.5);
      while (!isLit()) await pause(1);
      times.push(performance.now() - startedAt);
      await touch('touchEnd');
      await page.getByRole('button', { name: 'Undo' }).click();
      // The next line has to begin on a dark panel. If the old one were still lit, `isLit` would
      // be true at once and the measured delay close to zero.
      while (isLit()) await pause(1);
    }
    // Of the 30 sorted times, index 15 is reported as the middle and index 28 (30 × 0.95 = 28.5,
    // rounded down) as the limit for 19 of 20.
    times.sort((one, other) => one - other);

    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
    const value = await droppedFrames(page, async () => {
      await touch('touchStart', 0.5, 0.5);
      for (let move = 0; move < MOVES; move += 1) {
        // The curve stays between 0.05 and 0.95 across and between 0.15 and 0.85 down, so the
        // finger doesn't leave the board.
        await touch(
          'touchMove',
          0.5 + 0.45 * Math.sin(move / 15),
          0.5 + 0.35 * Math.cos(move / 11),
        );
        await pause(MOVE_EVERY_MS);
      }
      await touch('touchEnd');
    });
    return [
      {
        what: 'from a finger that draws to the panel',
        value: `${times[LINES >> 1]?.toFixed(0)} ms (19 of 20: ${times[Math.floor(LINES * 0.95)]?.toFixed(0)} ms)`,
        aim: 'at most 60 ms',
      },
      {
        what: `drawing while a panel shows it, ${SLOWER} times slower, frames dropped`,
        value,
        aim: 'none',
      },
    ];
  });

/** All places are shares of the board. */
async function fingerOn(page: Page) {
  const board = page.getByRole('application').last();
  // The page still slides in: only a click waits until it stands.
  await board.click({ trial: true });
  // Read once and used for each later touch, so the board must not move or scroll from here on.
  const box = await board.boundingBox();
  if (!box) throw new Error('There is nothing to draw on');
  const session = await page.context().newCDPSession(page);
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints:
        type === 'touchEnd' ? [] : [{ x: box.x + x * box.width, y: box.y + y * box.height }],
    });
}
