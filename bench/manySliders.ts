/*
 * Drags one slider of the gallery's list page with touches sent over the DevTools protocol, and
 * has `droppedFrames` count what the page misses meanwhile. Gallery and browser exist for this one
 * run and are closed even if the drag fails.
 */
import { chromium } from 'playwright-core';
import { findChromium } from '../tests/chromium';
import { serveGallery } from '../tests/serveGallery';
import { droppedFrames } from './droppedFrames';
import type { Measurement } from './Figure';

const MOVES = 300;

/** Frames of a page with fifty sliders while a finger drags one of them back and forth. */
export const measureManySliders: Measurement = async () => {
  const gallery = await serveGallery();
  const browser = await chromium.launch(await findChromium());
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
    await page.goto(`${gallery.address}#Lists`);
    const slider = page.getByRole('slider', { name: 'Light 3', exact: true }).locator('..');
    // Touches are placed in the viewport, so the box is only right once the slider has been
    // scrolled into it.
    await slider.scrollIntoViewIfNeeded();
    const box = await slider.boundingBox();
    if (!box) throw new Error('The gallery shows no sliders');
    const session = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove', share: number) =>
      session.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: [{ x: box.x + box.width * share, y: box.y + box.height / 2 }],
      });
    const value = await droppedFrames(page, async () => {
      await touch('touchStart', 0.5);
      for (let move = 0; move < MOVES; move += 1) {
        // Sine keeps the finger between 5% and 95% of the width, starting at the middle. At move
        // 24 it is near 0.95; 300 moves make about three swings.
        await touch('touchMove', 0.5 + 0.45 * Math.sin(move / 15));
      }
    });
    return [{ what: 'dragging one of 50 sliders, frames dropped', value, aim: 'none' }];
  } finally {
    await browser.close();
    await gallery.close();
  }
};
