/*
 * Drives panels through their phases with a fake clock. The list of layers is shared by the whole
 * module, so a test that counts it relies on earlier ones having removed their panels.
 */
import { observable, runInAction } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { layers } from '../overlay/layers';
import { NotificationOverlay } from './NotificationOverlay';
import { showWarningToast } from './toasts';

let overlay: NotificationOverlay;

beforeEach(() => {
  vi.useFakeTimers();
  overlay = new NotificationOverlay();
  // Vitest runs a returned function after each test.
  return () => vi.useRealTimers();
});

function show(key?: string, displayDuration = 0) {
  const options = { content: () => key, displayDuration };
  return overlay.show(key === undefined ? options : { ...options, key });
}

test('a panel takes the place of the one with its key, and no other', () => {
  const other = show('GroupStateDialog');
  const first = show('ReconnectDialog');
  const second = show('ReconnectDialog');
  expect([other.phase, first.phase, second.phase]).toEqual(['shown', 'leaving', 'shown']);
  // The default time of the way out; the replaced panel keeps its layer until then.
  vi.advanceTimersByTime(350);
  expect(first.phase).toBe('removed');
  expect(layers).toHaveLength(2);

  // By key a panel goes at once, without "leaving", so the clock needn't move.
  overlay.dismissByKey('ReconnectDialog');
  overlay.dismissByKey('GroupStateDialog');
  expect(second.phase).toBe('removed');
  expect(layers).toHaveLength(0);
});

test('a panel with a display time leaves by itself, one without stays', () => {
  const short = show(undefined, 2000);
  const lasting = show();
  // Coming in takes 350 ms and the display 2000, so the way out starts at 2350.
  vi.advanceTimersByTime(2349);
  expect(short.phase).toBe('shown');
  // Now at 2700, the end of the way out: 2350 + 350.
  vi.advanceTimersByTime(351);
  expect(short.phase).toBe('removed');
  vi.advanceTimersByTime(60_000);
  expect(lasting.phase).toBe('shown');
  lasting.dismiss({ animate: false });
});

test('dismissing at once and twice removes a panel once', async () => {
  const panel = show('Toast', 2000);
  panel.dismiss();
  panel.dismiss();
  vi.advanceTimersByTime(350);
  // Also lets the overlay forget the key before the next panel takes it.
  await panel.dismissed;
  expect(layers).toHaveLength(0);
  // Its successor is not taken away by what the first one left behind.
  const next = show('Toast', 0);
  vi.advanceTimersByTime(10_000);
  expect(next.phase).toBe('shown');
  next.dismiss({ animate: false });
});

test('a warning leaves as soon as its cause is gone, or when it has been read', () => {
  const isOff = observable.box(true);
  const warn = () => showWarningToast('Turn on all channels first', () => isOff.get());
  const first = warn();
  vi.advanceTimersByTime(1000);
  expect(first.phase).toBe('shown');
  // `when` reacts as soon as the action ends, without the clock.
  runInAction(() => isOff.set(false));
  expect(first.phase).toBe('leaving');
  // Otherwise the second warning would leave at once, not by its time: 400 + 2500 + 400 = 3300 ms.
  runInAction(() => isOff.set(true));
  const second = warn();
  vi.advanceTimersByTime(10_000);
  expect(second.phase).toBe('removed');
});
