import type { Page } from 'playwright-core';
import type { VirtualController } from '../virtual/controllers/VirtualController';

export async function openPageOf(
  page: Page,
  { name }: VirtualController,
  firstTab = 'Dynamic',
): Promise<void> {
  // The card tells of its power only when the light was found.
  await page.getByRole('button', { name: `${name}: power` }).waitFor();
  await page.getByRole('list').getByRole('button', { name }).first().click();
  await page.getByRole('navigation').getByRole('button', { name: firstTab }).waitFor();
}
