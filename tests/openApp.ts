import { type Browser, chromium } from 'playwright-core';
import { inject, onTestFinished } from 'vitest';
import { type AppOptions, type OpenedApp, startApp } from './startApp';

export type { OpenedApp };

let browser: Promise<Browser> | undefined;

/**
 * Opens the app for one test and puts everything away after it. Tests that run side by side say by
 * their own `onTestFinished` which of them it is for.
 */
export async function openApp(
  options: AppOptions = {},
  onEnd: (putAway: () => Promise<void>) => void = onTestFinished,
): Promise<OpenedApp> {
  browser ??= chromium.connect(inject('browser'));
  const place = { browser: await browser, built: inject('page'), onEnd };
  return startApp(options, place);
}
