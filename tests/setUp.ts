import type { LaunchOptions } from 'playwright-core';
import type { TestProject } from 'vitest/node';
import { build } from '../scripts/build.mjs';
import { findChromium } from './chromium';

declare module 'vitest' {
  interface ProvidedContext {
    /** The built app, and how to launch a browser. */
    page: { folder: string; build: string };
    browser: LaunchOptions;
  }
}

/** Pages of tests live for seconds: to make their code faster takes longer than it saves. */
const NO_OPTIMIZING = '--js-flags=--no-turbofan --no-maglev';

export default async function setUp(project: TestProject): Promise<void> {
  const [built, browser] = await Promise.all([build(), findChromium()]);
  project.provide('page', { folder: built.page, build: built.id });
  project.provide('browser', { ...browser, args: [...(browser.args ?? []), NO_OPTIMIZING] });
}
