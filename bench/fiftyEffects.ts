/*
 * Serves the gallery, opens its pictures in a page as large as a phone's, and counts dropped
 * frames for five seconds while the figure with the text "All at once" is in view. The number of
 * effects in the result is counted from the images in that figure.
 */
import { chromium } from 'playwright-core';
import { findChromium } from '../tests/chromium';
import { serveGallery } from '../tests/serveGallery';
import { droppedFrames } from './droppedFrames';
import type { Measurement } from './Figure';

const WATCHED_MS = 5000;

/** A page full of panels, each with another effect, all of them moving. */
export const measureFiftyEffects: Measurement = async () => {
  const gallery = await serveGallery();
  const browser = await chromium.launch(await findChromium());
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    await page.goto(`${gallery.address}#Pictures`);
    const all = page.getByRole('figure').filter({ has: page.getByText('All at once') });
    // A browser can skip painting what is out of view, so the figure has to be on the screen
    // before the frames are counted.
    await all.evaluate((figure) => figure.scrollIntoView({ block: 'end' }));
    const count = await all.getByRole('img').count();
    const value = await droppedFrames(page, () => page.waitForTimeout(WATCHED_MS));
    return [{ what: `${count} effects at once, frames dropped`, value, aim: 'none' }];
  } finally {
    await browser.close();
    await gallery.close();
  }
};
