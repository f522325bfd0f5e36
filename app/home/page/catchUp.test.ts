/*
 * Checks the rhythm of `catchUp` with fake timers: no try for a gap that closes by itself, longer
 * pauses after tries in vain, and an end on success or on stopping.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { catchUp } from './catchUp';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('what the cloud has missed is tried again, ever more seldom, until it has it or nobody looks', async () => {
  const missing = observable.box(false);
  const miss = (value: boolean) => runInAction(() => missing.set(value));
  const update = vi.fn<() => Promise<void>>(async () => undefined);
  const stop = catchUp(() => missing.get(), update);
  // What is told at once needs no second try.
  miss(true);
  // The first pause has begun by now, but the state is asked again after it, so no update follows.
  miss(false);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(update).not.toHaveBeenCalled();

  miss(true);
  // The pauses are 5, 10 and 20 seconds, which puts the tries at 5, 15 and 35 seconds. The next
  // would come at 75.
  await vi.advanceTimersByTimeAsync(36_000);
  expect(update).toHaveBeenCalledTimes(3);
  // Only the fourth try succeeds; then the loop waits for a new gap, however much time passes.
  update.mockImplementationOnce(async () => miss(false));
  await vi.advanceTimersByTimeAsync(600_000);
  expect(update).toHaveBeenCalledTimes(4);

  miss(true);
  stop();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(update).toHaveBeenCalledTimes(4);
});
