import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { goBack } from './goBack';
import { touchable } from './touchable';

/** From the home page, where a menu asks what to add once there is more than one thing. */
export async function openAddPage(page: Page): Promise<void> {
  const direct = page.getByRole('button', { name: 'Add Device', exact: true }).first();
  const menu = page.getByRole('button', { name: 'Add', exact: true }).first();
  await direct.or(menu).first().click();
  const entry = page.getByRole('menuitem', { name: 'Add Device' });
  await entry
    .or(page.getByRole('heading', { name: 'Add Device' }))
    .first()
    .waitFor();
  if (await entry.isVisible()) await entry.click();
}

/** Of a light's own page: what stands there while the light connects looks the same, and its way back gives up. */
export const lightHeading = (page: Page, name: string): Locator =>
  page.locator('[data-path]').getByRole('heading', { name, level: 1 });

/** Goes home from the page of a light, which may ask whether to end its connection. */
export async function leaveLight(page: Page, name: string): Promise<void> {
  const heading = lightHeading(page, name);
  await heading.and(touchable(page)).waitFor();
  await goBack(page);
  const yes = page.getByRole('alertdialog').getByRole('button', { name: 'OK' });
  const isLeft = async () => {
    // The question can still be seen while it goes.
    if (await yes.isVisible()) await yes.click({ timeout: 1000 });
    return !(await heading.isVisible());
  };
  await expect.poll(isLeft).toBe(true);
}

/** After a light was added: its page opens, if there is one. */
export async function comeHomeFrom(page: Page, name: string): Promise<void> {
  const ownPage = lightHeading(page, name);
  await ownPage
    .or(page.getByText(`${name} is added.`))
    .first()
    .waitFor();
  if (await ownPage.isVisible()) await leaveLight(page, name);
}

/** Adds a light on a phone on which the app was never opened before. */
export async function addFirst(page: Page, light: RegExp): Promise<void> {
  for (const name of ['Next', 'Next', 'Get started', 'Continue without an account', 'Add Device']) {
    await page.getByRole('button', { name, exact: true }).and(touchable(page)).first().click();
  }
  await page.getByRole('button', { name: light }).and(touchable(page)).first().click();
}
