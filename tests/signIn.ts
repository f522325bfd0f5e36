import type { Page } from 'playwright-core';
import { press } from './openLight';

export const EMAIL = 'ada@example.com';
export const PASSWORD = 'lamp-42!';

/** On the page that asks for an account, which the virtual cloud has. */
export async function signIn(page: Page): Promise<void> {
  const password = page.getByLabel('Password', { exact: true }).last();
  await page.getByLabel('Email', { exact: true }).last().fill(EMAIL);
  await password.fill(PASSWORD);
  await press(page, 'Sign in');
  await password.waitFor({ state: 'detached' });
}
