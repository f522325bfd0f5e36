import { chromium } from 'playwright-core';
import { inject, onTestFinished, type TestContext } from 'vitest';
import { type AppOptions, type OpenedApp, startApp } from './startApp';

export type { OpenedApp };

/**
 * Opens the app for one test and puts everything away after it. Each has a browser of its own: one
 * for all would be what all wait for on a busy machine. Tests that run side by side say by their own
 * `onTestFinished` which of them it is for.
 */
export async function openApp(
  options: AppOptions = {},
  onEnd: (work: (context: TestContext) => Promise<void>) => void = onTestFinished,
): Promise<OpenedApp> {
  const browser = await chromium.launch(inject('browser'));
  onEnd(() => browser.close());
  const place = { browser, built: inject('page'), onEnd };
  const app = await startApp(options, place);
  onEnd(async ({ task }) => {
    if (task.result?.state === 'fail') await tellWhatIsShown(task.name, app);
  });
  return app;
}

async function tellWhatIsShown(test: string, { page, screenshot }: OpenedApp): Promise<void> {
  if (page.isClosed()) return;
  const picture = await screenshot(`failed, ${test.replaceAll('/', ' ')}`);
  const shown = await page.locator('body').ariaSnapshot();
  console.error(`When “${test}” failed, this was shown (as a picture: ${picture}):\n${shown}`);
}
