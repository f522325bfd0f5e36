import { expect, test } from 'vitest';
import { openApp } from './openApp';
import { openForWalk } from './openForWalk';
import { goTo, waysAround, waysToLights } from './ways';

const panels = 'of effects for panels';
// Sheets lead from there to pages of the other scheme. Other browsers take their own time for what moves.
const walks = process.env.LIGHTS_BROWSER
  ? { ...waysAround, ...waysToLights }
  : { [panels]: waysToLights[panels] };

/** Runs in the page. What takes taps that are meant for the page on top, unless something is asked there. */
function findLeftovers(): string[] {
  const found = new Set<string>();
  const areOpen = ['dialog', 'alertdialog', 'menu'].map(
    (role) => `[role=${role}]:not([data-exiting] *)`,
  );
  const isAsked = document.querySelector(areOpen.join()) !== null;
  const place = (share: number, length: number) => Math.round(share * length);
  for (const x of [0.1, 0.5, 0.9]) {
    for (const y of [0.1, 0.3, 0.5, 0.7, 0.9]) {
      const hit = document.elementFromPoint(place(x, innerWidth), place(y, innerHeight));
      const isFree = hit?.closest('[data-path]:not([inert]), [aria-live]');
      if (!isFree && !isAsked) found.add(hit?.outerHTML.slice(0, 200) ?? 'nothing');
    }
  }
  for (const left of document.querySelectorAll('[data-exiting], [data-exit]')) {
    found.add(left.outerHTML.slice(0, 200));
  }
  return [...found];
}

const all = Object.entries(walks).flatMap(([walk, places]) =>
  (['light', 'dark'] as const).map((scheme) => [walk, scheme, places] as const),
);

test.concurrent.for(all)(
  'on the pages %s, in %s colors, nothing that has moved away lies over them',
  async ([walk, colorScheme, places], { expect, onTestFinished }) => {
    const app = await openForWalk([walk, places], { hasMotion: true, colorScheme }, onTestFinished);
    for (const way of places) {
      await goTo(way, app);
      await expect.poll(() => app.page.evaluate(findLeftovers), { message: way[0] }).toEqual([]);
    }
  },
);

/** Runs in the page. How many pages and sheets are seen on their way out after the phone's way back. */
function countLeaving(hasUAVisualTransition: boolean): Promise<number> {
  return new Promise((resolve) => {
    let count = 0;
    const look = () => {
      count = Math.max(count, document.querySelectorAll('[data-exit], [data-exiting]').length);
      if (count > 0) resolve(count);
      else requestAnimationFrame(look);
    };
    const begin = () => {
      requestAnimationFrame(look);
      // On a busy machine, what goes begins to do so later.
      setTimeout(() => resolve(count), hasUAVisualTransition ? 500 : 10_000);
    };
    addEventListener('popstate', begin, { once: true });
    const told = { configurable: true, value: hasUAVisualTransition };
    Object.defineProperty(PopStateEvent.prototype, 'hasUAVisualTransition', told);
    history.back();
  });
}

test('what a finger has slid away by the phone’s own gesture doesn’t go once more', async () => {
  const app = await openApp({ hasMotion: true, lights: ({ lan }) => lan.controllers });
  const { page } = app;
  await goTo(['/scene_pre_creation', /^Balcony/, 'Scenes', 'Create Scene', 'Add a layout'], app);
  await page.getByRole('dialog', { name: 'New layout' }).waitFor();
  for (const [depth, isGesture, count] of [
    [3, true, 0],
    [2, true, 0],
    [1, false, 1],
  ] as const) {
    // The browser may still be on its way to where the app stands.
    await page.waitForFunction((step) => history.state.step === step, depth);
    expect(await page.evaluate(countLeaving, isGesture)).toBe(count);
  }
});
