import type { Page } from 'playwright-core';
import { LONG_STEP_MS } from './patience';

/** What the app says for a moment only has to be awaited from before it is said. */
export async function says(page: Page, text: string, act: () => Promise<unknown>): Promise<void> {
  const said = page.getByText(text).first();
  await Promise.all([said.waitFor({ timeout: LONG_STEP_MS }), act()]);
}
