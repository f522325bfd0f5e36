import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HomeLife } from './homeLifeFixture';

/** RUNS=1000 lives as many homes; SEED=17 begins with the one that a failure has named. */
const RUNS = Number(process.env.RUNS ?? 8);
const SEED = Number(process.env.SEED ?? 1);
const STEPS = 24;

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it.each(Array.from({ length: RUNS }, (_, run) => SEED + run))(
  'whatever happens to a home, no light gets lost and each switch tells the truth: SEED=%d',
  async (seed) => {
    const home = new HomeLife(seed);
    await home.live(STEPS);
    await home.settle();
    expect(await home.faults(), home.events.join('\n')).toEqual([]);
  },
  // The largest homes take a minute on a busy machine.
  600_000,
);
