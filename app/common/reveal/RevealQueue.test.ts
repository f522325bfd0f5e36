/*
 * Drives the queue with fake time and records, in one string, the order in which items start.
 * Scroll positions set the direction before or between the enqueued names.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { RevealQueue } from './RevealQueue';

let started: string[];
let queue: RevealQueue;

beforeEach(() => {
  vi.useFakeTimers();
  started = [];
  queue = new RevealQueue(100);
  return () => vi.useRealTimers();
});

/**
 * `push` returns the new length, so each start reports that it did something.
 */
function enqueue(...names: string[]) {
  for (const name of names) queue.enqueueReveal(() => started.push(name) > 0);
}

/**
 * Time adds up over the calls of one test.
 */
function startedAfter(ms: number) {
  vi.advanceTimersByTime(ms);
  return started.join('');
}

test('the first item starts at once, the others one interval apart', () => {
  enqueue('a', 'b', 'c');
  expect(startedAfter(0)).toBe('a');
  expect(startedAfter(99)).toBe('a');
  expect(startedAfter(1)).toBe('ab');
  expect(startedAfter(100)).toBe('abc');
});

test('toward the start the newest comes first', () => {
  // The first position counts as a move toward the end; only the second turns the list.
  queue.onListScrolled(50, 1000);
  queue.onListScrolled(40, 1000);
  enqueue('a', 'b', 'c');
  expect(startedAfter(200)).toBe('cba');
});

test('what was passed by comes ten times faster and keeps its order', () => {
  enqueue('a', 'b', 'c', 'd');
  startedAfter(0);
  queue.onListScrolled(20, 1000);
  queue.onListScrolled(10, 1000);
  enqueue('x');
  // After the turn, b, c and d start at 10, 20 and 30 ms, while x waits its full 100.
  expect(startedAfter(30)).toBe('abcd');
  expect(startedAfter(70)).toBe('abcdx');
});

test('what was shown meanwhile takes no time', () => {
  enqueue('a');
  // A start that returns false is skipped within the same timer.
  for (let item = 0; item < 50; item++) queue.enqueueReveal(() => false);
  enqueue('b');
  expect(startedAfter(100)).toBe('ab');
});

test('trembling and bouncing at an end turn nothing', () => {
  queue.onListScrolled(100, 100);
  queue.onListScrolled(98, 100);
  // Beyond the extent, so it isn't stored; otherwise 99 would look like a turn of 31 pixels.
  queue.onListScrolled(130, 100);
  queue.onListScrolled(99, 100);
  enqueue('a', 'b');
  expect(startedAfter(100)).toBe('ab');
});
