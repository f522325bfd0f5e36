/*
 * Yields figures about opening the app: the time from a reload until a light's power button is in
 * the page, and the size of the scripts loaded for the first page. The time comes from a mark that
 * the page sets itself, so the delay of waiting from outside isn't included. The sizes are taken
 * once with empty preferences and once with the defaults of `withApp`.
 */
import { scriptBytes } from '../tests/scriptBytes';
import { withApp } from '../tests/withApp';
import { tarnelStrip } from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import type { Figure, Measurement } from './Figure';

const phones = [
  { who: 'on a new phone', options: { preferences: {} } },
  { who: 'for a home', options: {} },
];

const STARTS = 7;

/** Until a light that the user has can be switched, with the app's code kept by the browser. */
export const measureStart: Measurement = () => {
  const strip = tarnelStrip({ name: 'Strip' });
  const lights = async ({ lan }: VirtualHome) => {
    await lan.plugIn(strip);
    return [strip];
  };
  return withApp(process.argv[2] ?? '', { lights }, async ({ page, reload }) => {
    // Takes effect from the next load on. The page that is already open gets no mark, so only
    // reloads are measured.
    await page.addInitScript(() => {
      const watch = new MutationObserver(() => {
        if (!document.querySelector('[aria-label="Strip: power"]')) return;
        watch.disconnect();
        performance.mark('switchable');
      });
      watch.observe(document, { childList: true, subtree: true });
    });
    const times: number[] = [];
    while (times.length < STARTS) {
      await reload();
      await page.getByRole('button', { name: 'Strip: power' }).waitFor();
      // `startTime` counts from the start of the page's own navigation, so it already is the whole
      // duration and nothing has to be subtracted.
      times.push(
        await page.evaluate(() => performance.getEntriesByName('switchable')[0]?.startTime ?? 0),
      );
    }
    // The middle of seven is index 3, the fourth shortest, so one slow start doesn't change the
    // figure much.
    times.sort((one, other) => one - other);
    const value = `${times[STARTS >> 1]?.toFixed(0)} ms`;
    return [{ what: 'start until a light can be switched', value, aim: 'at most 250 ms' }];
  });
};

/** What a phone loads until the first page is there. What follows behind it doesn't count. */
export const measureFirstPage: Measurement = async () => {
  const figures: Figure[] = [];
  for (const { who, options } of phones) {
    const loaded = await withApp(process.argv[2] ?? '', options, ({ page }) => scriptBytes(page));
    // A KB is 1,000 bytes here: 214,600 bytes are shown as 215 KB.
    figures.push({
      what: `JavaScript for the first page, compressed, ${who}`,
      value: `${Math.round(loaded / 1000)} KB`,
      aim: 'at most 215 KB',
    });
  }
  return figures;
};
