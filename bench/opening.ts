import type { Page } from 'playwright-core';
import { withApp } from '../tests/withApp';
import { tarnelStrip } from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import type { Measurement } from './Figure';

const SLOWER = 4;
const OPENINGS = 7;
/** Until a page that has just come or gone has come to rest. */
const SETTLED_MS = 3000;

/** Between the tap on the card of a light and the first picture of its page, with its name. */
export const measureOpening: Measurement = () =>
  withApp(process.argv[2] ?? '', { lights }, async ({ page }) => {
    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
    await watchOpenings(page);
    const card = page.getByRole('list').getByRole('button', { name: 'Strip' }).first();
    const times: number[] = [];
    while (times.length < OPENINGS) {
      await page.getByRole('button', { name: 'Strip: power' }).waitFor();
      await page.waitForTimeout(SETTLED_MS);
      await card.click();
      const painted = await page.waitForFunction(() => performance.getEntriesByName('opened')[0]);
      times.push(await painted.evaluate((measure) => measure?.duration ?? 0));
      await page.waitForTimeout(SETTLED_MS);
      await page.evaluate(() => performance.clearMeasures('opened'));
      await page.goBack();
      await page.getByRole('button', { name: 'OK' }).click();
    }
    const [first = 0, ...others] = times;
    others.sort((one, other) => one - other);
    const middle = others[others.length >> 1] ?? 0;
    return [
      {
        what: `tap on a card until its page is painted, ${SLOWER} times slower`,
        value: `${middle.toFixed(0)} ms, the first time ${first.toFixed(0)} ms`,
        aim: 'at most 250 ms',
      },
    ];
  });

async function lights({ lan }: VirtualHome) {
  const strip = tarnelStrip({ name: 'Strip' });
  await lan.plugIn(strip);
  return [strip];
}

/** A page is painted with the next frame after its heading, the name of the light, is there. */
const watchOpenings = (page: Page) =>
  page.evaluate(() => {
    let tappedAt = 0;
    document.addEventListener(
      'click',
      ({ timeStamp }) => {
        tappedAt = timeStamp;
      },
      { capture: true },
    );
    const watch = new MutationObserver(() => {
      const headings = [...document.querySelectorAll('h1')];
      const isThere = headings.some(({ textContent }) => textContent === 'Strip');
      if (!isThere || tappedAt === 0) return;
      const start = tappedAt;
      tappedAt = 0;
      requestAnimationFrame(() => setTimeout(() => performance.measure('opened', { start })));
    });
    watch.observe(document, { childList: true, subtree: true });
  });
