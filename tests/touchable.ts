import type { Locator, Page } from 'playwright-core';

/**
 * What a finger can reach: pages beside the shown one can't be touched, nor one that is there already and not
 * seen yet, nor the buttons by which screen readers close a sheet. In some languages those are called as the "Cancel" on it.
 *
 * Browsers look this up by themselves; as CSS, it would be done in slow script, for each element.
 */
export const touchable = (page: Page): Locator =>
  page.locator(
    'xpath=//*[not(ancestor::*[@inert or @data-unseen]) and not(self::button[contains(../@style, "inset(50%)")])]',
  );
