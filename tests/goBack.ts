import type { Page } from 'playwright-core';

/** As by the phone's button. `page.goBack` gets lost when the app is just taking a step back itself. */
export const goBack = (page: Page) => page.evaluate(() => history.back());
