import type { Page } from 'playwright-core';
import { press } from './openLight';
import { touchable } from './touchable';

/** A light among others, where it is opened or chosen. */
export const row = (page: Page, name: string) =>
  page.getByRole('button', { name: `${name} WEMBREL` }).and(touchable(page));

/** Makes a group of strips from the home page, as its user does. */
export async function makeGroup(
  page: Page,
  name: string,
  members: readonly string[],
): Promise<void> {
  await press(page, 'Add');
  await page.getByRole('menuitem', { name: 'Group devices' }).click();
  await page.getByRole('textbox').fill(name);
  await page.getByRole('textbox').press('Enter');
  await page.getByRole('button', { name: 'WEMBREL Devices: ' }).click();
  await press(page, 'Next');
  for (const member of members) await row(page, member).click();
  await press(page, 'Done');
}
