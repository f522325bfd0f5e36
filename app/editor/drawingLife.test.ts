// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { DrawingLife } from './drawingLifeFixture';

// Both workshops become one object that calls the job directly, so picture work runs within the
// test.
vi.mock('../light/picture/workshop', async () => {
  const { jobs } = await import('../light/picture/jobs');
  const workshop = {
    do: async (job: keyof typeof jobs, input: never) =>
      (jobs[job] as (input: never) => unknown)(input),
  };
  return { workshop, liveWorkshop: workshop };
});

/** RUNS=1000 draws as many times; SEED=17 begins with the one that a failure has named. */
const RUNS = Number(process.env.RUNS ?? 12);
/**
 * With SEED=17 and RUNS=3, the walks are 17, 18 and 19.
 */
const SEED = Number(process.env.SEED ?? 1);
const STEPS = 30;

// The walk moves the clock itself, so its waits of seconds take no real time.
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it.each(Array.from({ length: RUNS }, (_, run) => SEED + run))(
  'whatever happens while somebody draws, nothing gets lost and the panel shows it: SEED=%d',
  async (seed) => {
    const life = new DrawingLife(seed);
    await life.live(STEPS);
    // The events are the message of a failure and show the way to it.
    expect(life.faults, life.events.join('\n')).toEqual([]);
  },
  600_000,
);
