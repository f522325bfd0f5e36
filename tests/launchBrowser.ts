import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type Browser, chromium, type LaunchOptions } from 'playwright-core';
import { inject } from 'vitest';

/** Chromium, or what the module launches that `LIGHTS_BROWSER` names: another browser, used in the same way. */
export async function launchBrowser(inChromium?: LaunchOptions): Promise<Browser> {
  const { LIGHTS_BROWSER } = process.env;
  if (!LIGHTS_BROWSER) return chromium.launch(inChromium ?? inject('browser'));
  const other = await import(/* @vite-ignore */ pathToFileURL(resolve(LIGHTS_BROWSER)).href);
  return other.launch();
}
