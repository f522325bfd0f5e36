// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { WordedException } from '../../base/WordedException';
import { closers } from '../../shell/pages/closeOnBack';
import { loadModalBox } from '../overlay/loadModalBox';
import { type Busy, withBusy } from '../waiting/withBusy';
import { showConfirmDialog } from './showConfirmDialog';

// React's `act` expects this global to be true; otherwise it warns that the environment isn't set
// up for it.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

// Runs once and ahead of the `beforeEach` below, so it still has real timers.
beforeAll(loadModalBox);

beforeEach(() => {
  // Countdowns and waits run on a fake clock that moves only through `pass`. Vitest calls the
  // returned function after each test, which brings the real timers back.
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

/** Starts what opens something; wrapped, so that an answer isn't awaited here. */
const open = <T,>(start: () => T) => act(async () => ({ answer: start() }));
/**
 * The async way of advancing also lets promises settle between timers, and `act` then applies the
 * React updates that they caused.
 */
const pass = (ms: number) => act(async () => vi.advanceTimersByTimeAsync(ms));
/**
 * Lists the buttons of all open questions together, in document order. A disabled one is marked,
 * so a countdown reads "3s (off)".
 */
const buttons = () =>
  [...document.querySelectorAll<HTMLButtonElement>('[role=alertdialog] button')].map(
    (button) => `${button.textContent}${button.disabled ? ' (off)' : ''}`,
  );
const isWaiting = () => document.querySelector('[role=dialog][aria-label=Loading]') !== null;

test('the confirm button counts down before it can be pressed', async () => {
  const { answer } = await open(() => showConfirmDialog({ confirmDelay: 3000 }));
  await pass(0);
  const seen = [buttons()];
  // Samples at 0, 1000, 2000 and 3000 ms: the label counts 3, 2, 1, and only the fourth sample
  // finds the button enabled with its normal text.
  for (let second = 0; second < 3; second += 1) {
    await pass(1000);
    seen.push(buttons());
  }
  expect(seen).toEqual([
    ['Cancel', '3s (off)'],
    ['Cancel', '2s (off)'],
    ['Cancel', '1s (off)'],
    ['Cancel', 'OK'],
  ]);
  act(() => answer.close(true));
  expect(await answer).toBe(true);
});

test('a question is told with all that it says', async () => {
  // The title matters here: the content gets an id to be described by only when a title already
  // names the dialog.
  const { answer } = await open(() => showConfirmDialog({ title: 'Delete', content: 'Shelf?' }));
  await pass(0);
  const told = document.querySelector('[role=alertdialog]')?.getAttribute('aria-describedby');
  expect(told && document.getElementById(told)?.textContent).toBe('Shelf?');
  act(() => answer.close());
  await pass(500);
});

test('going back closes a question only when it may stay unanswered', async () => {
  const { answer: must } = await open(() => showConfirmDialog({ title: 'Must' }));
  // Opened second, so its closer is the last in `closers` and the first way back reaches it. The
  // second way back then reaches the question that must be answered, which has to stay open.
  const { answer: may } = await open(() => showConfirmDialog({ title: 'May', dismissible: true }));
  await pass(0);
  act(() => closers.at(-1)?.());
  expect(await may).toBeUndefined();
  act(() => closers.at(-1)?.());
  await pass(500);
  // Exactly one pair of buttons is left: the dismissed question is gone and the other one ignored
  // the way back.
  expect(buttons()).toEqual(['Cancel', 'OK']);
  act(() => must.close(false));
  expect(await must).toBe(false);
  expect(closers).toHaveLength(0);
  await pass(500);
  expect(buttons()).toEqual([]);
});

// A worded error is told in its own words, while a plain error about the disk becomes a hint about
// room.
test.each([
  [new WordedException('gone', 'It is gone'), /^It is gone/],
  // What the host's database says when its disk is full.
  [new Error('disk I/O error'), /Is there room left/],
])('work that fails closes the waiting box, and the user is told: %s', async (error, words) => {
  // A promise runs its executor at once, so `fail` is already the real reject when the box opens,
  // and the test can choose the moment of failure.
  let fail: (error: Error) => void = () => undefined;
  const work = new Promise<void>((_, reject) => {
    fail = reject;
  });
  const { answer } = await open(() =>
    withBusy(() => work, { text: 'Loading', failure: 'Not saved' }),
  );
  await pass(500);
  expect(isWaiting()).toBe(true);
  await act(async () => fail(error));
  // The failure arrives as an outcome with `done: false`; the awaited answer itself doesn't
  // reject.
  expect(await answer).toMatchObject({ done: false });
  await pass(500);
  expect(isWaiting()).toBe(false);
  // Takes the newest alert, because those of earlier cases may still be in the document.
  expect([...document.querySelectorAll('[role=alert]')].at(-1)?.textContent).toMatch(words);
});

test('work that takes long shows how far it has come, and ends without a word when the user gives up', async () => {
  let busy: Busy | undefined;
  const { answer } = await open(() =>
    withBusy(
      (given) => {
        busy = given;
        // A share of 1 means that everything has arrived, so there is nothing left to give up and
        // the button is disabled. Telling 0.4 later enables it again and shows as 40 percent.
        given.tell(1);
        // Never settles, so that only the cancel button can end the wait.
        return new Promise(() => undefined);
      },
      { text: 'Loading', canGiveUp: true },
    ),
  );
  await pass(500);
  const cancel = () => document.querySelector<HTMLButtonElement>('[aria-label=Loading] button');
  expect(cancel()?.disabled, 'all has arrived').toBe(true);
  await act(async () => busy?.tell(0.4));
  expect(document.querySelector('[role=progressbar]')?.getAttribute('aria-valuenow')).toBe('40');
  // Counted before giving up. Older alerts may vanish in the meantime, so the check at the end
  // allows fewer but not more.
  const alerts = document.querySelectorAll('[role=alert]').length;
  await act(async () => cancel()?.click());
  expect(await answer).toMatchObject({ done: false });
  // The work learns through this signal that it's no longer wanted.
  expect(busy?.signal.aborted).toBe(true);
  await pass(500);
  expect(isWaiting()).toBe(false);
  expect(document.querySelectorAll('[role=alert]').length).toBeLessThanOrEqual(alerts);
});

test('who only waits for an answer can do something else, and its outcome still counts', async () => {
  let end: (outcome: string) => void = () => undefined;
  const work = () =>
    new Promise<string>((resolve) => {
      end = resolve;
    });
  // With "waiting", cancelling lets go of the box but not of the work: the answer stays pending
  // until `end` is called, and then carries the value as done.
  const { answer } = await open(() => withBusy(work, { text: 'Asking', canGiveUp: 'waiting' }));
  await pass(500);
  const cancel = document.querySelector<HTMLButtonElement>('[aria-label=Asking] button');
  await act(async () => cancel?.click());
  await pass(500);
  expect(isWaiting()).toBe(false);
  end('changed');
  expect(await answer).toEqual({ done: true, value: 'changed' });
});
