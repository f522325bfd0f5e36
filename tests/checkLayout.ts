import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { findFlaws } from './findFlaws';
import { readIn, wantedLanguage } from './inLanguage';
import { openForWalk } from './openForWalk';
import { touchable } from './touchable';
import { goTo, type Walks } from './ways';

interface Size {
  width: number;
  height: number;
  /** What the browser's user has set, in pixels. */
  text?: number;
}

/** All is walked on the smallest phone. Its browser keeps some of the height for itself. */
const SMALLEST_SIZE: Size = { width: 320, height: 553 };

const otherSizes: Readonly<Record<string, Size>> = {
  'a phone on its side': { width: 667, height: 375 },
  'large text': { width: 320, height: 568, text: 24 },
};

/** What still has to be mended, and why it is so. This list is to become empty. */
const KNOWN: Readonly<Record<string, string>> = {};

/** Until everything stands where it stays. */
async function atRest(page: Page): Promise<void> {
  await page.waitForFunction(() =>
    document
      .getAnimations()
      .every(
        ({ playState, effect }) =>
          playState !== 'running' || effect?.getComputedTiming().endTime === Infinity,
      ),
  );
}

async function resize(page: Page, { text, ...size }: Size): Promise<void> {
  await page.setViewportSize(size);
  await page.evaluate((px) => {
    document.documentElement.style.fontSize = px === undefined ? '' : `${px}px`;
  }, text);
  // The page hears of its size later than the browser.
  await page.waitForFunction(
    ({ width, height }) => innerWidth === width && innerHeight === height,
    size,
  );
  await atRest(page);
}

/** What is wrong with the page, and where. */
async function flawsOf(page: Page, sizes: typeof otherSizes): Promise<Map<string, string[]>> {
  const found = new Map<string, string[]>();
  const look = async (place: string) => {
    for (const flaw of await page.evaluate(findFlaws)) {
      found.set(flaw, [...(found.get(flaw) ?? []), place]);
    }
  };
  // A sheet that has nothing to choose from has no button.
  const button = page.getByRole('button').and(touchable(page));
  await button.or(page.getByRole('dialog')).first().waitFor();
  await atRest(page);
  await look('the smallest phone');
  for (const [name, size] of Object.entries(sizes)) {
    await resize(page, size);
    await look(name);
  }
  if (Object.keys(sizes).length > 0) await resize(page, SMALLEST_SIZE);
  return found;
}

/** Two files look at half of the pages each, since a single one would take longest of all tests. */
export function checkLayout(
  walks: Walks,
  { language = wantedLanguage ?? 'en-US', sizes = otherSizes } = {},
): void {
  beforeAll(() => readIn(language));
  afterAll(() => readIn('en'));
  test.concurrent.for(Object.entries(walks))(
    'on the pages %s, nothing touchable lies under something else, and no text is cut',
    async ([walk, places], { onTestFinished }) => {
      const options = { language, size: SMALLEST_SIZE };
      const app = await openForWalk([walk, places], options, onTestFinished);
      const found = new Map<string, string[]>();
      for (const [index, way] of places.entries()) {
        await goTo(way, app);
        if (wantedLanguage !== undefined) {
          await app.screenshot(`${language} ${walk} ${index + 1}`);
        }
        const flaws = await flawsOf(app.page, sizes);
        for (const [flaw, names] of flaws) found.set(`${way[0]}: ${flaw}`, names);
      }
      const news = [...found].filter(([flaw]) => !(flaw in KNOWN));
      expect(Object.fromEntries(news)).toEqual({});
      const visited = Object.keys(KNOWN).filter((flaw) =>
        places.some(([at]) => flaw.startsWith(`${at}:`)),
      );
      expect(
        visited.filter((flaw) => !found.has(flaw)),
        'Take what is mended off the list',
      ).toEqual([]);
    },
  );
}
