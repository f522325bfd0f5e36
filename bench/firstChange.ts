/*
 * Measures how long a light waits for its first brightness change if the slider is used as soon as
 * it appears. At each of two processor speeds the app is reloaded seven times. A script in the
 * page marks the moment when the slider is there and then sends it a key press, while a wrapped
 * `push` on the strip's `received` notes the arrival here. Both moments are added to their own
 * `performance.timeOrigin`, since the page and this process count from different starts.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { withApp } from '../tests/withApp';
import type { VirtualHome } from '../virtual/VirtualHome';
import type { Figure, Measurement } from './Figure';
import { SLOWER } from './openingTimes';
import { lastLight, makeStrip } from './slowStart';

const STARTS = 7;
/** Until all has come that follows behind the first pages. */
const SETTLED_MS = 2000;

const speeds = [
  { slower: 1, how: '', aim: 'at most 50 ms' },
  { slower: SLOWER, how: `, ${SLOWER} times slower`, aim: 'at most 200 ms' },
];

/** Whoever has waited for a slider touches it at once. */
export const measureFirstChange: Measurement = async () => {
  const figures: Figure[] = [];
  for (const { slower, how, aim } of speeds) {
    const times = (await firstChanges(slower)).toSorted((one, other) => one - other);
    figures.push({
      what: `slider there after a start until the light gets its first change${how}`,
      value: `${times[STARTS >> 1]?.toFixed(0)} ms (at most ${times.at(-1)?.toFixed(0)} ms)`,
      aim,
    });
  }
  return figures;
};

function firstChanges(slower: number): Promise<number[]> {
  const strip = makeStrip();
  let arrivedAt = 0;
  const keep = strip.received.push.bind(strip.received);
  // Replaces `push` on this one array, so it works as long as the strip keeps the same array. The
  // original was bound beforehand; otherwise the call below would lead back here.
  strip.received.push = (...commands) => {
    if (commands.some(({ command }) => command === 'setBrightness')) {
      // Zero stands for "nothing yet", and `||=` keeps the first arrival when more brightness
      // commands follow.
      arrivedAt ||= performance.timeOrigin + performance.now();
    }
    return keep(...commands);
  };
  const lights = async ({ lan }: VirtualHome) => {
    await lan.plugIn(strip);
    return [strip];
  };
  return withApp(
    process.argv[2] ?? '',
    { preferences: lastLight, lights },
    async ({ page, reload }) => {
      const session = await page.context().newCDPSession(page);
      await session.send('Emulation.setCPUThrottlingRate', { rate: slower });
      // Runs again at each later load, so adding it once before the loop is enough.
      await page.addInitScript(changeAtOnce);
      const times: number[] = [];
      while (times.length < STARTS) {
        await pause(SETTLED_MS);
        // Cleared after the pause, when commands from the previous start have had time to come,
        // and before the reload, so that the new one can't be missed.
        arrivedAt = 0;
        await reload();
        const there = await page.waitForFunction(() => performance.getEntriesByName('there')[0]);
        const thereAt = await there.evaluate(
          (mark) => performance.timeOrigin + (mark?.startTime ?? 0),
        );
        while (arrivedAt === 0) await pause(1);
        times.push(arrivedAt - thereAt);
      }
      return times;
    },
  );
}

/** Runs in the page, and is quicker than any finger. */
function changeAtOnce(): void {
  const watch = new MutationObserver(() => {
    // A slider that is disabled or lies in an inert part of the page can't be used yet and doesn't
    // count.
    const slider = document.querySelector('[aria-label="Brightness"]:enabled:not([inert] *)');
    if (!slider) return;
    watch.disconnect();
    // Nobody touches what isn't painted yet.
    requestAnimationFrame(() => {
      performance.mark('there');
      // Lets the frame's callback end first, so the key events come in a later task than the mark
      // and their handling counts towards the delay.
      setTimeout(() => {
        const step = { key: 'ArrowDown', bubbles: true };
        slider.dispatchEvent(new KeyboardEvent('keydown', step));
        slider.dispatchEvent(new KeyboardEvent('keyup', step));
      });
    });
  });
  watch.observe(document, { childList: true, subtree: true, attributes: true });
}
