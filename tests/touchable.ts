import type { Locator, Page } from 'playwright-core';

/** What a finger can reach: pages beside the shown one can't be touched. */
export const touchable = (page: Page): Locator => page.locator(':not([inert] *)');
