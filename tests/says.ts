import type { Page } from 'playwright-core';

/** What the app says for a moment only has to be awaited from before it is said. */
export async function says(page: Page, text: string, act: () => Promise<unknown>): Promise<void> {
  await Promise.all([page.getByText(text).first().waitFor(), act()]);
}
