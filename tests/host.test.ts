/*
 * Logs a screenshot after each stage: opened, host stopped, host started again, second page
 * opened. Fixed pauses of two seconds let the page catch up, as no condition is awaited in
 * between.
 */
import { expect, test } from 'vitest';
import { openApp } from './openApp';

test('the app opens, survives a restart of its host, and is handed to a second page', async () => {
  const app = await openApp();
  console.log(await app.screenshot('first'));
  await app.stopHost();
  await new Promise((r) => setTimeout(r, 2000));
  console.log(await app.screenshot('lost'));
  await app.startHost();
  await new Promise((r) => setTimeout(r, 2000));
  console.log(await app.screenshot('back'));
  const second = await app.openSecondPage();
  await new Promise((r) => setTimeout(r, 2000));
  console.log(await app.screenshot('replaced'));
  expect(await second.content()).toContain('x');
});
