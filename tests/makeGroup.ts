import type { Page } from 'playwright-core';
import { press } from './openLight';
import { touchable } from './touchable';

/** A light among others, where it is opened or chosen. */
export const row = (page: Page, name: string, model = 'WEMBREL') =>
  page.getByRole('button', { name: `${name} ${model}` }).and(touchable(page));

/** Makes a group from the home page, as its user does: of strips, if no other model is named. */
export async function makeGroup(
  page: Page,
  name: string,
  members: readonly string[],
  model?: string,
): Promise<void> {
  await press(page, 'Add');
  await page.getByRole('menuitem', { name: 'Group devices' }).click();
  await page.getByRole('textbox').fill(name);
  await page.getByRole('textbox').press('Enter');
  await page.getByRole('button', { name: `${model ?? 'WEMBREL'} Devices: ` }).click();
  await press(page, 'Next');
  for (const member of members) await row(page, member, model).click();
  await press(page, 'Done');
}
