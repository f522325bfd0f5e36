/*
 * Starts one gallery server and one browser before the tests of a file, and hands back an opener
 * for use inside a test. Each call opens a context of its own, which closes when the calling test
 * finishes, so pages share the browser but no cookies or storage.
 */
import type { Browser, BrowserContextOptions, Page } from 'playwright-core';
import { afterAll, beforeAll, onTestFinished } from 'vitest';
import { launchBrowser } from './launchBrowser';
import { STEP_MS } from './patience';
import { serveGallery } from './serveGallery';

/** Builds the gallery once for all tests of a file. Gives what opens one of its groups. */
export function galleryOfTests() {
  let gallery: Awaited<ReturnType<typeof serveGallery>>;
  let browser: Browser;
  beforeAll(async () => {
    gallery = await serveGallery();
    browser = await launchBrowser();
  });
  afterAll(async () => {
    await browser.close();
    await gallery.close();
  });
  return async (
    group: string,
    options: BrowserContextOptions = {},
    prepare: (page: Page) => Promise<unknown> = async () => undefined,
  ): Promise<Page> => {
    const context = await browser.newContext({ viewport: { width: 375, height: 900 }, ...options });
    context.setDefaultTimeout(STEP_MS);
    onTestFinished(() => context.close());
    const page = await context.newPage();
    // Runs before the first navigation, so routes or scripts set up here already apply to it.
    await prepare(page);
    await page.goto(`${gallery.address}#${group}`);
    return page;
  };
}
