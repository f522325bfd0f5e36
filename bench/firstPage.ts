import { withApp } from '../tests/withApp';
import type { Measurement } from './Figure';

/** What a phone loads until the first page is there. */
export const measureFirstPage: Measurement = () =>
  withApp(process.argv[2] ?? '', { preferences: {} }, async ({ page }) => {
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
  });
