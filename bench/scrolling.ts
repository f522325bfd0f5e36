import type { Page } from 'playwright-core';
import { withApp } from '../tests/withApp';
import { tarnelStrip } from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import { droppedFrames } from './droppedFrames';
import type { Measurement } from './Figure';

const LIGHTS = 200;
const SWIPES = 8;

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

async function swipeDown(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  for (let count = 0; count < SWIPES; count += 1) {
    await session.send('Input.synthesizeScrollGesture', {
      x: 195,
      y: 600,
      yDistance: -1200,
      speed: 4000,
      gestureSourceType: 'touch',
    });
  }
}
