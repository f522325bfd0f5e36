import { once } from 'node:events';
import { get, type IncomingMessage } from 'node:http';
import { buffer } from 'node:stream/consumers';
import type { Page } from 'playwright-core';
import { APP_SHOWN } from '../app/start/launch/removeLaunchScreen';

/**
 * Bytes of script that a phone loads until it shows the app; more follows behind it. Most phones come
 * over plain HTTP, for which browsers know no better compression than gzip.
 */
export async function scriptBytes(page: Page): Promise<number> {
  const scripts = await page.evaluate((mark) => {
    const [shown] = performance.getEntriesByName(mark);
    return performance
      .getEntriesByType('resource')
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < (shown?.startTime ?? 0))
      .map(({ name }) => name);
  }, APP_SHOWN);
  const sizes = await Promise.all(scripts.map(bytesOnTheWay));
  return sizes.reduce((sum, size) => sum + size, 0);
}

/** As the host sends them, which `fetch` doesn't tell. */
async function bytesOnTheWay(url: string): Promise<number> {
  const request = get(url, { headers: { 'Accept-Encoding': 'gzip' } });
  const [response] = (await once(request, 'response')) as [IncomingMessage];
  return (await buffer(response)).length;
}
