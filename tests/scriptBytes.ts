import { once } from 'node:events';
import { get, type IncomingMessage } from 'node:http';
import { buffer } from 'node:stream/consumers';
import type { Page } from 'playwright-core';

/**
 * Bytes of script that a phone has loaded to show what the page shows now. Most phones come over plain
 * HTTP, for which browsers know no better compression than gzip.
 */
export async function scriptBytes(page: Page): Promise<number> {
  const scripts = await page.evaluate(() =>
    performance
      .getEntriesByType('resource')
      .map(({ name }) => name)
      .filter((name) => name.endsWith('.js')),
  );
  const sizes = await Promise.all(scripts.map(bytesOnTheWay));
  return sizes.reduce((sum, size) => sum + size, 0);
}

/** As the host sends them, which `fetch` doesn't tell. */
async function bytesOnTheWay(url: string): Promise<number> {
  const request = get(url, { headers: { 'Accept-Encoding': 'gzip' } });
  const [response] = (await once(request, 'response')) as [IncomingMessage];
  return (await buffer(response)).length;
}
