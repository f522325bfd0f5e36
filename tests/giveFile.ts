import type { Page } from 'playwright-core';
import { touchable } from './touchable';

/** Presses what asks for a file, and chooses one from the phone. */
export async function giveFile(
  page: Page,
  button: string | RegExp,
  [name, mimeType, content]: readonly [name: string, mimeType: string, content: Uint8Array],
): Promise<void> {
  const asked = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button }).and(touchable(page)).first().click();
  await (await asked).setFiles({ name, mimeType, buffer: Buffer.from(content) });
}
