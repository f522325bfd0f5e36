/*
 * Checks the order and the moments at which queued jobs run, through what they write into an
 * array. Two tests use a fake clock, so that exact milliseconds can be compared; the others run on
 * real time and compare order and results. A job's body starts within `add` itself when the queue
 * is idle and ready, which is why some expectations need no wait before them.
 */
import { expect, it, vi } from 'vitest';
import { pause } from '../../base/waiting';
import { Pace } from './Pace';
import { SendQueue } from './SendQueue';

it('lights that change together wait for the slowest of them, and then go at the same moment', async () => {
  vi.useFakeTimers();
  try {
    const pace = new Pace();
    const sent: string[] = [];
    // The slowest light ends at 30 and is ready at 30 + 80 - 20 = 90, so the pace holds the
    // others, ready at 60 and 65, until then. Orange is missing because yellow replaces it while
    // red still runs.
    const lights = [0, 30, 5].map((sendingMs, light) => {
      const queue = new SendQueue(80);
      queue.pace = pace;
      return (value: string) =>
        queue.add(async () => {
          sent.push(`${light} shows ${value} at ${Date.now() - start}`);
          await pause(sendingMs);
        }, 'color');
    });
    const start = Date.now();
    for (const value of ['red', 'orange', 'yellow']) for (const show of lights) void show(value);
    await vi.advanceTimersByTimeAsync(150);
    expect(sent.toSorted()).toEqual([
      ...[0, 1, 2].flatMap((light) => [`${light} shows red at 0`, `${light} shows yellow at 90`]),
    ]);
  } finally {
    vi.useRealTimers();
  }
});

it('goes on after a job that fails before it has begun', async () => {
  const queue = new SendQueue(0);
  // Throws before there is a promise; `runAll` is async and turns that into a rejection.
  const broken = queue.add(() => {
    throw new Error('no such command');
  });
  const next = queue.add(async () => 'sent');
  await expect(broken).rejects.toThrow('no such command');
  expect(await next).toBe('sent');
});

it('hands over a newer value at once where it can still take the place of the one before', async () => {
  const queue = new SendQueue(80, true);
  const begun: string[] = [];
  let leave = () => {};
  // Keeps red running, since only a running job can hand over to a newer one.
  const left = new Promise<void>((resolve) => {
    leave = resolve;
  });
  const send = (value: string, name: string) =>
    queue.add(async () => {
      begun.push(value);
      await left;
      return value;
    }, name);
  const sent = [send('red', 'color'), send('blue', 'color'), send('fast', 'speed')];
  // It must not overtake the speed, which was set before it.
  sent.push(send('green', 'color'));
  expect(begun).toEqual(['red', 'blue']);
  leave();
  // Red resolves with blue's value, because its job goes on until the newest handed over has
  // ended.
  expect(await Promise.all(sent)).toEqual(['blue', 'blue', 'fast', 'green']);
});

it('leaves the pause to the host where a newer value can take the place of the one that waits there', async () => {
  vi.useFakeTimers();
  try {
    const queue = new SendQueue(80, true);
    const start = Date.now();
    const begun: string[] = [];
    const add = (value: string, topic: string, isAlone = false) =>
      queue.add(async () => void begun.push(`${value} at ${Date.now() - start}`), topic, {
        isAlone,
      });
    await add('red', 'color');
    await add('blue', 'color');
    // Not awaited: it waits for 0 + 80 - 20 = 60 on a clock that only the next line moves.
    void add('picture', 'picture', true);
    await vi.advanceTimersByTimeAsync(100);
    expect(begun).toEqual(['red at 0', 'blue at 0', 'picture at 60']);
  } finally {
    vi.useRealTimers();
  }
});

it('lets nothing in between the packets of a picture, not even a newer one', async () => {
  const queue = new SendQueue(0, true);
  const sent: string[] = [];
  const show = (picture: string) =>
    queue.add(
      async () => {
        for (const part of [1, 2]) {
          sent.push(`${picture} ${part}`);
          // Gives the second picture a chance to slip in.
          await pause(0);
        }
      },
      'picture',
      { isAlone: true },
    );
  await Promise.all(['first', 'second'].map(show));
  expect(sent).toEqual(['first 1', 'first 2', 'second 1', 'second 2']);
});
