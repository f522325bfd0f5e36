import { type Browser, chromium } from 'playwright-core';
import { inject, onTestFinished } from 'vitest';
import { type AppOptions, type OpenedApp, startApp } from './startApp';

export type { OpenedApp };

let browser: Promise<Browser> | undefined;

/** Opens the app for one test and puts everything away after it. */
export async function openApp(options: AppOptions = {}): Promise<OpenedApp> {
  browser ??= chromium.connect(inject('browser'));
  const place = { browser: await browser, built: inject('page'), onEnd: onTestFinished };
  return startApp(options, place);
}
