import type { Page } from 'playwright-core';

/** As when another app comes to the front of the phone, and goes again. */
export const turnTo = (page: Page, state: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);
