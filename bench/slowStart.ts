/*
 * Measures how long the app takes to start on a slowed processor, and how much it has loaded by
 * then. Both measurements hand a set of preferences and a selector to `figures`, which has
 * `slowStarts` reload the page again and again and then reports middle values. Inside the page, an
 * observer marks the moment at which the selector first matches. `readStart` takes the time and
 * the bytes from that mark.
 */
import { deviceCodeOf } from '../app/store/deviceCode';
import { settledPhone } from '../tests/startApp';
import { withApp } from '../tests/withApp';
import { tarnelStrip } from '../virtual/controllers/models';
import type { Figure, Measurement } from './Figure';
import { SLOWER } from './openingTimes';

/**
 * Odd, so that index 7 >> 1 = 3 of the sorted values has three below it and three above.
 */
const STARTS = 7;

interface Start {
  ms: number;
  /** Of everything that was loaded until then. */
  bytes: number;
}

/**
 * The fixed MAC matters: `slowStarts` plugs in a strip of its own, and the device code in
 * `lastLight` has to fit that one too.
 */
export const makeStrip = () => tarnelStrip({ name: 'Strip', mac: 'a0b0c0000099' });
const { model, mac } = makeStrip();
export const lastLight = {
  ...settledPhone,
  pref_auto_connect_enabled: true,
  last_connected_device: deviceCodeOf(model, mac) ?? '',
};

/** With nothing that the browser has kept: as after an update of the app. */
export const measureSlowStart: Measurement = () =>
  figures('a light can be switched', 1000, settledPhone, '[aria-label="Strip: power"]');

/** The app then opens the light of last time by itself. */
export const measureStartWithLight: Measurement = () =>
  figures('the slider of the last light is there', 1300, lastLight, '[type="range"]');

async function figures(
  aim: string,
  aimMs: number,
  preferences: Record<string, string | boolean>,
  control: string,
): Promise<Figure[]> {
  // A control that is drawn but still disabled, or that lies within something inert, doesn't count
  // as usable yet.
  const starts = await slowStarts(preferences, `${control}:enabled:not([inert] *)`);
  // Times and bytes are sorted apart from each other, so the two middle values may come from
  // different starts.
  const middle = (read: (start: Start) => number) =>
    starts.map(read).toSorted((one, other) => one - other)[STARTS >> 1] ?? 0;
  const what = `start until ${aim}, ${SLOWER} times slower`;
  return [
    { what, value: `${middle(({ ms }) => ms).toFixed(0)} ms`, aim: `at most ${aimMs} ms` },
    {
      what: `loaded until ${aim}, compressed`,
      value: `${Math.round(middle(({ bytes }) => bytes) / 1000)} KB`,
      aim: 'at most 250 KB',
    },
  ];
}

const slowStarts = (preferences: Record<string, string | boolean>, control: string) =>
  withApp(
    process.argv[2] ?? '',
    {
      preferences,
      lights: async ({ lan }) => {
        const strip = makeStrip();
        await lan.plugIn(strip);
        return [strip];
      },
    },
    async ({ page, reload }) => {
      const session = await page.context().newCDPSession(page);
      await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
      await session.send('Network.enable');
      // Without this, later starts could take from the cache what the first one has loaded.
      await session.send('Network.setCacheDisabled', { cacheDisabled: true });
      // Runs in each new document before the scripts of the page, so every reload gets its own
      // observer and mark. The selector is passed as an argument because the function can't see
      // variables of this module.
      await page.addInitScript((selector) => {
        const watch = new MutationObserver(() => {
          if (!document.querySelector(selector)) return;
          watch.disconnect();
          performance.mark('usable');
        });
        // Attributes are watched too: a control may become usable just by losing `disabled` or
        // `inert`, with no node added.
        watch.observe(document, { childList: true, subtree: true, attributes: true });
      }, control);
      const starts: Start[] = [];
      while (starts.length < STARTS) {
        await reload();
        await page.waitForFunction(() => performance.getEntriesByName('usable')[0]);
        starts.push(await page.evaluate(readStart));
      }
      return starts;
    },
  );

/**
 * Runs in the page, so it must not use anything from this module. The mark's time counts from the
 * beginning of the navigation.
 */
function readStart(): Start {
  const ms = performance.getEntriesByName('usable')[0]?.startTime ?? 0;
  const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  // With the mark at 900 ms, a resource that ended at 850 ms counts and one that ended at 950 ms
  // doesn't.
  const loaded = resources.filter(({ responseEnd }) => responseEnd <= ms);
  return { ms, bytes: loaded.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) };
}
