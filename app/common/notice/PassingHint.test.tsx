// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, test, vi } from 'vitest';
import { PassingHint } from './PassingHint';

// Without this flag React warns about each use of `act`.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

beforeEach(() => {
  vi.useFakeTimers();
  return () => vi.useRealTimers();
});

test('a hint stays its time from the last thing that it had to say', () => {
  const place = document.createElement('div');
  const root = createRoot(place);
  const show = (text: string, isShown = true) =>
    act(() => root.render(<PassingHint isShown={isShown} text={text} />));
  // Inside `act`, so that what a timer sets is drawn before the next check.
  const pass = (ms: number) => act(() => vi.advanceTimersByTime(ms));
  const isSeen = () => place.querySelector('[data-shown]') !== null;

  show('40%');
  pass(2000);
  show('50%');
  pass(2000);
  // The page is drawn again for another reason.
  show('50%');
  // 4000 ms have passed, but only 2000 since "50%": the new text started the time again, the same
  // text doesn't.
  expect(isSeen()).toBe(true);
  pass(500);
  expect(isSeen()).toBe(false);
  // A text that has had its time stays away.
  show('50%');
  expect(isSeen()).toBe(false);

  // Hiding forgets that, so the same text may come back.
  show('50%', false);
  show('50%');
  expect(isSeen()).toBe(true);
  show('50%', false);
  expect(isSeen()).toBe(false);
  act(() => root.unmount());
  expect(vi.getTimerCount()).toBe(0);
});
