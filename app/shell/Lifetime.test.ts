/*
 * Checks the order and number of releases, and that no timer outlives its lifetime, using a fake
 * clock.
 */
import { expect, it, vi } from 'vitest';
import { Lifetime } from './Lifetime';

it('releases everything, the newest first, even when one release fails', () => {
  const lifetime = new Lifetime();
  const released: string[] = [];
  lifetime.add(() => released.push('first'));
  lifetime.add(() => {
    throw new Error('already gone');
  });
  // Called at once, so it is released before the end and not again there.
  lifetime.add(() => released.push('early'))();
  lifetime.add(() => released.push('last'));
  lifetime.end();
  lifetime.end();
  // The lifetime is over, so this runs immediately.
  lifetime.add(() => released.push('late'));
  expect(released).toEqual(['early', 'last', 'first', 'late']);
  expect(lifetime.signal.aborted).toBe(true);
});

it('stops its timers', () => {
  vi.useFakeTimers();
  const lifetime = new Lifetime();
  const work = vi.fn();
  lifetime.after(10, work);
  lifetime.every(10, work);
  vi.advanceTimersByTime(10);
  // One call from each timer; the interval goes on and would fire again without the end.
  expect(work).toHaveBeenCalledTimes(2);
  lifetime.after(10, work);
  lifetime.end();
  vi.advanceTimersByTime(100);
  expect(work).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
