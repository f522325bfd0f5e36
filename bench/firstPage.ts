import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { HttpClient } from '../host/HttpClient';
import { servedFiles } from '../host/servedFiles';
import { startHost } from '../host/startHost';
import { startChromium } from '../tests/chromium';
import { VirtualHome } from '../virtual/VirtualHome';
import type { Measurement } from './Figure';

/** What a phone loads until the first page is there. */
export const measureFirstPage: Measurement = async () => {
  const dataFolder = await mkdtemp(join(tmpdir(), 'lights-bench-'));
  const home = await VirtualHome.open(new HttpClient());
  const host = await startHost({
    dataFolder,
    appVersion: '1.0.0',
    surroundings: home,
    page: servedFiles(process.argv[2] ?? ''),
    build: 'bench',
    address: '127.0.0.1',
    port: 0,
  });
  const server = await startChromium();
  const browser = await chromium.connect(server.wsEndpoint());
  try {
    const page = await browser.newPage();
    await page.goto(host.url);
    await page.locator('#launch').waitFor({ state: 'detached' });
    const loaded = await page.evaluate(() => {
      const entries = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
      const scripts = entries.filter(({ name }) => name.endsWith('.js'));
      return scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
    });
    return [
      {
        what: 'JavaScript for the first page, compressed',
        value: `${Math.round(loaded / 1000)} KB`,
        aim: 'at most 200 KB',
      },
    ];
  } finally {
    await browser.close();
    await server.close();
    await host.close();
    await home.close();
    await rm(dataFolder, { recursive: true });
  }
};
