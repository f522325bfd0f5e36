import { chromium } from 'playwright-core';
import { findChromium } from './chromium';
import { type AppOptions, type OpenedApp, startApp } from './startApp';

/** Opens the app, built into a folder, for some work that is no test, and puts everything away. */
export async function withApp<Result>(
  folder: string,
  options: AppOptions,
  work: (app: OpenedApp) => Promise<Result>,
): Promise<Result> {
  const endings: (() => Promise<void>)[] = [];
  try {
    const browser = await chromium.launch(await findChromium());
    endings.push(() => browser.close());
    const built = { folder, build: 'fixed' };
    return await work(
      await startApp(
        { hasMotion: true, ...options },
        { browser, built, onEnd: (putAway) => void endings.push(putAway) },
      ),
    );
  } finally {
    for (const end of endings.reverse()) await end();
  }
}
