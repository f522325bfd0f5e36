/*
 * Uses jobs that end on demand or fail, to show which values are run and how each caller's promise
 * settles.
 */
import { expect, test } from 'vitest';
import { newestWins } from './newestWins';
import { pause } from './waiting';

test('only the newest of the values that arrive during a run is run next', async () => {
  const ran: number[] = [];
  const release: (() => void)[] = [];
  const send = newestWins<number>(async (value) => {
    ran.push(value);
    await new Promise<void>((resolve) => release.push(resolve));
  });

  const first = send(1);
  const skipped = send(2);
  const newest = send(3);
  expect(ran).toEqual([1]);

  release[0]?.();
  await first;
  // A value that comes right after the end of a run must not start a second one beside it.
  const late = send(4);
  await Promise.resolve();
  await pause(0);
  // 3 took the place of 2, then 4 that of 3, as the waiting run picks its value only after the
  // first has ended. All three callers share one promise.
  expect(ran).toEqual([1, 4]);
  release[1]?.();
  await Promise.all([skipped, newest, late]);
});

test('a failed run rejects its own callers only', async () => {
  const send = newestWins<string>(async (value) => {
    await Promise.resolve();
    if (value === 'bad') throw new Error('refused');
  });
  const bad = send('bad');
  // Waits behind the failing run, whose error is swallowed before this one starts.
  const good = send('good');
  await expect(bad).rejects.toThrow('refused');
  await expect(good).resolves.toBeUndefined();
});
