/*
 * Counts the frames a browser drops while a finger drags one panel of an eight-panel layout. The
 * layout is written over a stored one in the data folder, and the app is reloaded before the walk
 * to its editor. `dragged` then makes the same movement twice, over the panel and over an empty
 * page, each with its processor slowed alike. Both counts share one value, so that the first can
 * be read against the second.
 */
import { readdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { pause } from '../app/base/waiting';
import type { LedPanelLayoutDiagram } from '../app/panel/layouts/LayoutDiagram';
import { writeLayout } from '../app/panel/layouts/layoutText';
import { openPageOf } from '../tests/openPageOf';
import { goTo } from '../tests/ways';
import { droppedFrames } from './droppedFrames';
import type { Measurement } from './Figure';
import { withPanel } from './withPanel';

const SLOWER = 4;
const MOVES = 300;
const MOVE_EVERY_MS = 8;

const SIDE = 32;
/** Two rows of four, with room to move them. */
const wall: LedPanelLayoutDiagram = {
  kind: 'panels',
  name: 'Wall',
  width: 5 * SIDE,
  height: 3 * SIDE,
  ledPanels: Array.from({ length: 8 }, (_, id) => ({
    id,
    groupId: id % 4,
    width: SIDE,
    height: SIDE,
    topLeft: { x: (id % 4) * SIDE, y: Math.floor(id / 4) * SIDE },
    wiring: 'ltHorizBow',
  })),
};

/** A finger that moves one of many panels; beside it one on an empty page, for what is the machine's part. */
export const measureLayingOut: Measurement = () =>
  withPanel(async (app, node) => {
    const { page } = app;
    const files = await readdir(app.dataFolder, { recursive: true });
    const stored = files.find((file) => /layout_diagrams.+json$/.test(file)) ?? '';
    await writeFile(join(app.dataFolder, stored), writeLayout(wall));
    await app.reload();
    await openPageOf(page, node, 'Scenes');
    await goTo(['/layout_diagram_editor', 'Create Scene', /^Wall/, 'Edit layout'], app);

    const panel = page.locator('[data-panel]').first();
    await panel.waitFor();
    const value = await dragged(page, await panel.boundingBox());
    const empty = await page.context().newPage();
    const least = await dragged(empty, { x: 50, y: 200, width: 0, height: 0 });
    return [
      {
        what: `one of 8 panels is moved, ${SLOWER} times slower, frames dropped`,
        value: `${value}; an empty page ${least}`,
        aim: 'none',
      },
    ];
  });

type Box = Awaited<ReturnType<ReturnType<Page['locator']>['boundingBox']>>;

/**
 * Throttling is asked for in a session of the page at hand, so each call sets it anew. A box
 * without size is fine: its middle is its corner, here 50, 200.
 */
async function dragged(page: Page, from: Box): Promise<string> {
  if (!from) throw new Error('There is nothing to move');
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const touch = (type: 'touchStart' | 'touchMove', across: number, down: number) => {
    const x = from.x + from.width / 2 + across;
    const y = from.y + from.height / 2 + down;
    return session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] });
  };
  return droppedFrames(page, async () => {
    await touch('touchStart', 0, 0);
    for (let move = 0; move < MOVES; move += 1) {
      // Both offsets are 0 at move 0, so the finger doesn't jump from where it touched. They swing
      // between 0 and 240 px across and 0 and 120 px down; at move 25 that is about 55 and 54 px.
      await touch('touchMove', 120 * (1 - Math.cos(move / 25)), 60 * (1 - Math.cos(move / 17)));
      await pause(MOVE_EVERY_MS);
    }
    // An end must list no touch points, while `touch` sends one with every event.
    await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  });
}
