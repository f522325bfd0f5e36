import type { Locator, Page } from 'playwright-core';

export const SLOWER = 4;
const OPENINGS = 7;
/** Until a page that has just come or gone has come to rest. */
const SETTLED_MS = 3000;

export interface Opening {
  page: Page;
  /** What is tapped. */
  tapped: Locator;
  /** What shows that the page is there: an element with just this text. */
  sign: { element: string; text: string };
  goBack: () => Promise<void>;
}

/** Between a tap and the first picture of the page that it opens, on a slower processor. */
export async function openingTimes({ page, tapped, sign, goBack }: Opening): Promise<string> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  await watchOpenings(page, sign);
  const times: number[] = [];
  while (times.length < OPENINGS) {
    await tapped.waitFor();
    await page.waitForTimeout(SETTLED_MS);
    await tapped.click();
    const painted = await page.waitForFunction(() => performance.getEntriesByName('opened')[0]);
    times.push(await painted.evaluate((measure) => measure?.duration ?? 0));
    await page.waitForTimeout(SETTLED_MS);
    await page.evaluate(() => performance.clearMeasures('opened'));
    await goBack();
  }
  const [first = 0, ...others] = times;
  others.sort((one, other) => one - other);
  const middle = others[others.length >> 1] ?? 0;
  return `${middle.toFixed(0)} ms, the first time ${first.toFixed(0)} ms`;
}

/** It is painted with the next frame after the sign is there. */
const watchOpenings = (page: Page, sign: Opening['sign']) =>
  page.evaluate(({ element, text }) => {
    let tappedAt = 0;
    document.addEventListener(
      'click',
      ({ timeStamp }) => {
        tappedAt = timeStamp;
      },
      { capture: true },
    );
    const watch = new MutationObserver(() => {
      if (tappedAt === 0) return;
      const elements = [...document.querySelectorAll(element)];
      if (!elements.some(({ textContent }) => textContent === text)) return;
      const start = tappedAt;
      tappedAt = 0;
      requestAnimationFrame(() => setTimeout(() => performance.measure('opened', { start })));
    });
    watch.observe(document, { childList: true, subtree: true });
  }, sign);
