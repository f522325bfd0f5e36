/*
 * Walks through the intro with key presses and the way back, telling from the focused element's
 * text which page is up, and then reloads the app.
 */
import { expect, test } from 'vitest';
import { goBack } from './goBack';
import { openApp } from './openApp';

test('the intro is turned by keys and by "back" too, and comes only once', async () => {
  const { page, reload } = await openApp({ preferences: {} });
  const focused = () => page.evaluate(() => document.activeElement?.textContent);
  // A slow start says meanwhile that it takes its time.
  await expect.poll(focused).toBe('Light at your fingertips');
  await page.keyboard.press('ArrowRight');
  await expect.poll(focused).toBe('Effects that move with you');
  await goBack(page);
  await expect.poll(focused).toBe('Light at your fingertips');
  await page.keyboard.press('ArrowRight');
  await expect.poll(focused).toBe('Effects that move with you');
  await page.keyboard.press('ArrowRight');
  await expect.poll(focused).toBe('Get started');
  await page.keyboard.press('Enter');

  const signIn = page.getByRole('button', { name: 'Sign in', exact: true });
  await signIn.waitFor();
  // The preferences began empty, so the sign-in button can only come straight back if the app
  // itself has remembered the intro.
  await reload();
  await signIn.waitFor();
});
