import type { Locator, Page } from 'playwright-core';

/**
 * What a finger can reach: pages beside the shown one can't be touched, nor the buttons by which
 * screen readers close a sheet. In some languages those are called as the "Cancel" on it.
 */
export const touchable = (page: Page): Locator =>
  page.locator(':not([inert] *, [style*="inset(50%)"] > button)');
