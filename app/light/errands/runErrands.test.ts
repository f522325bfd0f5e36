/*
 * Runs the errand loop with made-up lights while the tests move a fake clock. A light stays due
 * until its visit succeeds, and each visit is noted by name when it begins, so the tests can tell
 * from the names who was visited, in which order and how often.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { builtInModels } from '../../device/discovery/discoveryFixture';
import { createDevice } from '../../device/families/reports';
import type { Device } from '../../device/records/Device';
import { type Errand, runErrands } from './runErrands';

const MINUTE_MS = 60_000;

const ending = new AbortController();
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const lightNamed = (name: string) =>
  createDevice({ code: name, name, model: builtInModels.modelOf(31) });

/** Lights that are due until they are told. */
function errandFor(lights: Device[], tell: Errand['tell'] = async () => undefined) {
  // Observable because the loop sleeps until the list of due lights changes.
  const due = observable.set(lights, { deep: false });
  const visits: string[] = [];
  const errand: Errand = {
    what: 'hear the news',
    lights: () => [...due],
    async tell(device, signal) {
      visits.push(device.name);
      // If this throws, the light isn't taken off the list and stays due, though the visit has
      // been noted.
      await tell(device, signal);
      runInAction(() => due.delete(device));
    },
  };
  return { errand, due, visits };
}

const run = (errands: Errand[], isAtRest = () => false) => {
  // Not awaited, as the loop goes on until its signal is aborted.
  runErrands(errands, isAtRest, ending.signal).catch(() => undefined);
};

it('lights are visited one after the other, and a list that changes meanwhile begins no second round', async () => {
  const lights = ['one', 'two', 'three'].map(lightNamed);
  let visitors = 0;
  let most = 0;
  const { errand, due, visits } = errandFor(lights.slice(0, 2), async () => {
    visitors += 1;
    most = Math.max(most, visitors);
    await new Promise((resolve) => setTimeout(resolve, 5000));
    visitors -= 1;
  });
  // Both errands share one set of lights. Whoever was told for the first is no longer due for the
  // second, so no name turns up twice.
  run([errand, { ...errand, what: 'hear more' }]);
  await vi.advanceTimersByTimeAsync(9000);
  // A visit is ripe only after the light has been due for 10 s.
  expect(visits).toEqual([]);
  await vi.advanceTimersByTimeAsync(2000);
  // The first visit lasts from about 10 s to 15 s, so this light joins in the middle of it. The
  // loop notices it at 15 s and visits it at about 25 s, after 'two'.
  runInAction(() => due.add(lights[2] as Device));
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  expect([visits, most]).toEqual([['one', 'two', 'three'], 1]);
});

it('a light that can’t be told is visited ever more rarely, and the others all the same', async () => {
  const [deaf, other] = [lightNamed('deaf'), lightNamed('other')];
  const { errand, visits } = errandFor([deaf, other], async (device) => {
    if (device === deaf) throw new Error('It says nothing');
  });
  run([errand]);
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  // The pause doubles with each failure: visits to the deaf light come at about 10 s and 30 s, and
  // the next only at 70 s.
  expect(visits).toEqual(['deaf', 'other', 'deaf']);
  await vi.advanceTimersByTimeAsync(60 * MINUTE_MS);
  // Pauses grow to 320 s and no further, which makes about 16 visits in 61 minutes; at 10 s each
  // it would be more than 300.
  expect(visits.length).toBeLessThan(20);
});

it('who taps a light has it at once', async () => {
  const light = lightNamed('tapped');
  let isGivenBack = false;
  const { errand } = errandFor([light], (_, signal) => {
    return new Promise((_, reject) => {
      signal.addEventListener('abort', () => {
        isGivenBack = true;
        reject(signal.reason);
      });
    });
  });
  run([errand]);
  await vi.advanceTimersByTimeAsync(12_000);
  expect(isGivenBack).toBe(false);
  runInAction(() => {
    // The loop watches the link during a visit and aborts as soon as this action ends, so the
    // clock needn't move before the check.
    light.link = 'connecting';
  });
  expect(isGivenBack).toBe(true);
});

it('while the phone sleeps, nobody is visited', async () => {
  const isAtRest = observable.box(true);
  const { errand, visits } = errandFor([lightNamed('one')]);
  run([errand], () => isAtRest.get());
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  expect(visits).toEqual([]);
  runInAction(() => isAtRest.set(false));
  await vi.advanceTimersByTimeAsync(9500);
  // Nothing runs while the phone sleeps, not even a clock. Others may have told the light meanwhile.
  for (const isHidden of [true, false]) {
    runInAction(() => isAtRest.set(isHidden));
    // Gives the loop time to see that nothing is due. Were the phone back at once, the old wait
    // would simply go on.
    await vi.advanceTimersByTimeAsync(10);
  }
  // 9.5 s before the nap and 9.5 s after it are more than 10 s together; that nobody is visited
  // shows that the wait began anew.
  await vi.advanceTimersByTimeAsync(9500);
  expect(visits).toEqual([]);
  await vi.advanceTimersByTimeAsync(2000);
  expect(visits).toEqual(['one']);
});
