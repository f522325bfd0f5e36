import type { Page } from 'playwright-core';
import { pause } from '../app/base/waiting';
import { withApp } from '../tests/withApp';
import { tarnelStrip } from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import { droppedFrames } from './droppedFrames';
import type { Measurement } from './Figure';

const LIGHTS = 200;
/** Where a thumb goes, from the list's lower end to its upper one. */
const FROM = 700;
const TO = 160;
const MOVE = 60;
const MOVE_MS = 16;
/** The list glides on, until the next swipe pushes it again. */
const GLIDE_MS = 400;

/**
 * Frames of a home page full of lights that all answer, while someone swipes through all of it;
 * beside it those of an empty page of the same height: what this machine drops by itself.
 */
export const measureScrolling: Measurement = () =>
  withApp(
    process.argv[2] ?? '',
    { lights, size: { width: 390, height: 844 } },
    async ({ page }) => {
      await page.getByRole('button', { pressed: true }).first().waitFor();
      const value = await droppedFrames(page, () => swipeToEnd(page));
      const height = await page.getByRole('main').evaluate((list) => list.scrollHeight);
      const empty = await page.context().newPage();
      await empty.setContent(
        `<main style="height: 100vh; overflow: auto"><div style="height: ${height}px"></div></main>`,
      );
      const least = await droppedFrames(empty, () => swipeToEnd(empty));
      return [
        {
          what: `scrolling through ${LIGHTS} lights, frames dropped`,
          value: `${value} (an empty page: ${least})`,
          aim: 'none',
        },
      ];
    },
  );

async function lights({ lan }: VirtualHome) {
  while (lan.controllers.length < LIGHTS) await lan.plugIn(tarnelStrip());
  return lan.controllers;
}

/** Sends the touches themselves: a browser without a window doesn't scroll by its own gestures. */
async function swipeToEnd(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: places.map((y) => ({ x: 195, y })),
    });
  const isAtEnd = () =>
    page
      .getByRole('main')
      .evaluate(
        ({ scrollTop, scrollHeight, clientHeight }) => scrollTop + clientHeight >= scrollHeight - 1,
      );
  while (!(await isAtEnd())) {
    await touch('touchStart', FROM);
    for (let y = FROM - MOVE; y >= TO; y -= MOVE) {
      await Promise.all([touch('touchMove', y), pause(MOVE_MS)]);
    }
    await touch('touchEnd');
    await pause(GLIDE_MS);
  }
  await session.detach();
}
