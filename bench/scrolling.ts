import type { Page } from 'playwright-core';
import { pause } from '../app/base/waiting';
import { withApp } from '../tests/withApp';
import { tarnelStrip } from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import { droppedFrames } from './droppedFrames';
import type { Measurement } from './Figure';

const LIGHTS = 200;
const SWIPES = 6;
/** Where a thumb goes, from the list's lower end to its upper one. */
const FROM = 700;
const TO = 160;
const MOVE = 60;
const MOVE_MS = 16;
/** The list glides on, until the next swipe pushes it again. */
const GLIDE_MS = 400;

/** Frames of a home page full of lights that all answer, while someone swipes through it. */
export const measureScrolling: Measurement = () =>
  withApp(
    process.argv[2] ?? '',
    { lights, size: { width: 390, height: 844 } },
    async ({ page }) => {
      await page.getByRole('button', { pressed: true }).first().waitFor();
      const value = await droppedFrames(page, () => swipeDown(page));
      return [{ what: `scrolling through ${LIGHTS} lights, frames dropped`, value, aim: 'none' }];
    },
  );

async function lights({ lan }: VirtualHome) {
  while (lan.controllers.length < LIGHTS) await lan.plugIn(tarnelStrip());
  return lan.controllers;
}

/** Sends the touches themselves: a browser without a window doesn't scroll by its own gestures. */
async function swipeDown(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: places.map((y) => ({ x: 195, y })),
    });
  for (let count = 0; count < SWIPES; count += 1) {
    await touch('touchStart', FROM);
    for (let y = FROM - MOVE; y >= TO; y -= MOVE) {
      await Promise.all([touch('touchMove', y), pause(MOVE_MS)]);
    }
    await touch('touchEnd');
    await pause(GLIDE_MS);
  }
  await session.detach();
}
