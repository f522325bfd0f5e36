import type { TestProject } from 'vitest/node';
import { build } from '../scripts/build.mjs';
import { startChromium } from './chromium';

declare module 'vitest' {
  interface ProvidedContext {
    /** The built app and the running browser that all tests share. */
    page: { folder: string; build: string };
    browser: string;
  }
}

export default async function setUp(project: TestProject): Promise<() => Promise<void>> {
  const built = await build();
  const browser = await startChromium();
  project.provide('page', { folder: built.page, build: built.id });
  project.provide('browser', browser.wsEndpoint());
  return () => browser.close();
}
