import { readdir, readFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import type { Browser } from 'playwright-core';
import { inject, onTestFinished, type TestContext } from 'vitest';
import { launchBrowser } from './launchBrowser';
import { type AppOptions, type OpenedApp, startApp } from './startApp';

export type { OpenedApp };

/** Enough to tell what became of the last tap. */
const LOG_LINES = 20;

type OnEnd = (work: (context: TestContext) => Promise<void>) => void;

let shared: Promise<Browser> | undefined;

/** Of all tests that run one after the other in this process: starting one takes as long as a short test. */
function sharedBrowser(): Promise<Browser> {
  const forget = () => {
    shared = undefined;
  };
  shared ??= launchBrowser().then((browser) => {
    browser.once('disconnected', forget);
    return browser;
  });
  shared.catch(forget);
  return shared;
}

/** For tests that run side by side: a single one would be what all of them wait for. */
async function ownBrowser(onEnd: OnEnd): Promise<Browser> {
  const browser = await launchBrowser();
  onEnd(() => browser.close());
  return browser;
}

/**
 * Opens the app for one test and puts everything away after it. Tests that run side by side say by
 * their own `onTestFinished` which of them it is for.
 */
export async function openApp(options: AppOptions = {}, ownEnd?: OnEnd): Promise<OpenedApp> {
  const onEnd = ownEnd ?? onTestFinished;
  const browser = await (ownEnd ? ownBrowser(ownEnd) : sharedBrowser());
  const place = { browser, built: inject('page'), onEnd };
  const app = await startApp(options, place);
  onEnd(async ({ task }) => {
    if (task.result?.state === 'fail') await tellWhatIsShown(task.name, app);
  });
  return app;
}

async function tellWhatIsShown(test: string, app: OpenedApp): Promise<void> {
  const { page, dataFolder, screenshot } = app;
  if (page.isClosed()) return;
  const picture = await screenshot(`failed, ${test.replaceAll('/', ' ')}`);
  const shown = await page.locator('body').ariaSnapshot();
  console.error(`When “${test}” failed, this was shown (as a picture: ${picture}):\n${shown}`);
  const files = await readdir(dataFolder, { recursive: true });
  for (const file of files.filter((name) => basename(name) === 'log.txt')) {
    const log = await readFile(join(dataFolder, file), 'utf8');
    console.error(`What the app had logged last:\n${log.split('\n').slice(-LOG_LINES).join('\n')}`);
  }
}
