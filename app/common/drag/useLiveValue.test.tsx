// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, test, vi } from 'vitest';
import { type LiveValue, type LiveValueOptions, useLiveValue } from './useLiveValue';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

/**
 * Replaced at each drawing, so read it again after every `act`.
 */
let live: LiveValue<number>;
let reports: string[];

function Control(options: LiveValueOptions<number>) {
  live = useLiveValue(options);
  return null;
}

/**
 * Returns a function that draws the same control again with another value, as a caller would when
 * a light answers.
 */
function show(options: Partial<LiveValueOptions<number>>) {
  const root = createRoot(document.createElement('div'));
  const handlers = {
    onChange: (value: number) => reports.push(`change ${value}`),
    onChangeEnd: (value: number) => reports.push(`end ${value}`),
  };
  const draw = (value: number) =>
    act(async () => root.render(<Control {...handlers} {...options} value={value} />));
  return draw;
}

beforeEach(() => {
  reports = [];
});

test('late answers of a light don’t pull the control back while it is held', async () => {
  const draw = show({});
  await draw(10);
  await act(async () => {
    live.change(20);
    // Comes before any redrawing, so it must build on the gesture kept in the ref.
    live.change(30);
  });
  // The caller's 20 is passed over while the gesture holds 30, and shows once the gesture ends.
  await draw(20);
  expect(live.shown).toBe(30);
  await act(async () => live.end());
  expect(reports).toEqual(['change 20', 'change 30', 'end 30']);
  expect(live.shown).toBe(20);
});

test('a control that reports on release tells one value', async () => {
  await show({ reportOnRelease: true })(10);
  await act(async () => {
    live.change(20);
    live.change(30);
    // Only now is `onChange` called, with the last value and before `onChangeEnd`; 20 is never
    // reported.
    live.end();
  });
  expect(reports).toEqual(['change 30', 'end 30']);
});

test('a cancelled drag puts the light back', async () => {
  await show({})(10);
  await act(async () => {
    // Remembers 10 as the value to return to. Cancelling reports it through both callbacks, since
    // 20 was already sent.
    live.begin();
    live.change(20);
    live.cancel();
  });
  expect(reports).toEqual(['change 20', 'change 10', 'end 10']);
});
