// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { showConfirmDialog } from '../dialog/showConfirmDialog';
import { layers } from './layers';
import { loadModalBox } from './loadModalBox';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

/** What plays while something leaves. Once it is stopped, nobody hears that it has ended. */
class Motion {
  static last: Motion | undefined;
  playState = 'running';
  cancel: () => void = () => undefined;
  /**
   * The executor runs at once and replaces the empty `cancel`, so this field has to come after it;
   * the other way round, the initializer would overwrite the one that rejects.
   */
  readonly finished = new Promise<void>((resolve, reject) => {
    // Runs on the fake clock: the default 30 frames make 480 ms and outlast it, while 2 frames
    // make 32 ms and leave it running.
    setTimeout(resolve, 220);
    this.cancel = () => {
      this.playState = 'idle';
      reject(new Error('stopped'));
    };
  });

  constructor() {
    Motion.last = this;
  }
}

beforeAll(loadModalBox);

// A phone shows a dialog only when it knows whether the keyboard comes.
beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(navigator, 'maxTouchPoints', 'get').mockReturnValue(5);
  vi.stubGlobal('CSSTransition', Motion);
  vi.stubGlobal('DocumentTimeline', undefined);
  // One motion for each element, so asking again while it leaves returns the same one and doesn't
  // start the 220 ms anew.
  const motions = new WeakMap<Element, Motion>();
  Element.prototype.getAnimations = function () {
    if (!this.hasAttribute('data-exiting')) return [];
    const motion = motions.get(this) ?? new Motion();
    motions.set(this, motion);
    return [motion as unknown as Animation];
  };
  return () => vi.useRealTimers();
});

/**
 * The promise is wrapped in an object because `act` would otherwise wait for the answer itself,
 * which comes only when the dialog closes.
 */
const open = () =>
  act(async () => ({ asked: showConfirmDialog({ title: 'Sure?', dismissible: true }) }));

async function passFrames(count = 30): Promise<void> {
  for (let frame = 0; frame < count; frame += 1) {
    await act(async () => vi.advanceTimersByTimeAsync(16));
  }
}

test('a dialog that is closed before it is seen doesn’t stay over the page', async () => {
  const { asked } = await open();
  act(() => asked.close(true));
  await passFrames();
  expect(layers).toHaveLength(0);
});

test('a dialog whose way out the browser gives up doesn’t stay over the page', async () => {
  const { asked } = await open();
  await passFrames();
  act(() => asked.close(true));
  await passFrames(2);
  expect(layers).toHaveLength(1);
  // Rejects `finished` long before its 220 ms are over, and the layer must go all the same.
  Motion.last?.cancel();
  await passFrames();
  expect(layers).toHaveLength(0);
});

test('a tap beside a dialog closes it once it is seen: who taps twice wants to have it', async () => {
  await open();
  const tap = () =>
    act(async () => {
      for (const type of ['pointerdown', 'click'])
        document.body.dispatchEvent(new PointerEvent(type, { bubbles: true }));
    });
  // Fifteen taps, one for each 16 ms frame, cover the first 240 ms after opening; none of them may
  // close the dialog.
  for (let time = 0; time < 15; time += 1) {
    await tap();
    await passFrames(1);
  }
  await passFrames();
  expect(layers).toHaveLength(1);
  await tap();
  await passFrames();
  expect(layers).toHaveLength(0);
});
