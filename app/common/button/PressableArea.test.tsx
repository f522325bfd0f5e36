// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { HOLD_MS } from './feelHold';
import { PressableArea } from './PressableArea';

// React expects this flag where `act` is used, and warns without it.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

/**
 * Renders a new area for each test. `tell` looks for the button within its own `place`, so areas
 * left by earlier tests get none of its events.
 */
function open() {
  const place = document.body.appendChild(document.createElement('div'));
  const onLongPress = vi.fn();
  act(() =>
    createRoot(place).render(<PressableArea onLongPress={onLongPress}>Timer</PressableArea>),
  );
  const tell = (...events: Event[]) =>
    act(() => {
      for (const event of events) place.querySelector('button')?.dispatchEvent(event);
    });
  return { onLongPress, tell };
}

test('the key for menus does each time what holding does; a finger that is held does it once', () => {
  const { onLongPress, tell } = open();
  const menu = () => new MouseEvent('contextmenu', { bubbles: true, cancelable: true });
  const key = () => new KeyboardEvent('keydown', { key: 'ContextMenu', bubbles: true });

  // The pointer going down clears the mark of an earlier hold, the first menu event sets it, and
  // the second finds it set. Below, each key press clears it again, which makes 1 + 1 + 1 = 3
  // calls.
  tell(new PointerEvent('pointerdown', { bubbles: true }), menu(), menu());
  expect(onLongPress).toHaveBeenCalledTimes(1);
  tell(key(), menu());
  tell(key(), menu());
  expect(onLongPress).toHaveBeenCalledTimes(3);
});

test('a finger that begins to scroll holds nothing, also if it leaves at once', () => {
  vi.useFakeTimers();
  const { onLongPress, tell } = open();
  const press = () => new PointerEvent('pointerdown', { bubbles: true });
  // React derives `onPointerLeave` from a `pointerout` whose `relatedTarget` lies outside, and
  // that stops the timer.
  tell(press(), new PointerEvent('pointerout', { bubbles: true, relatedTarget: document.body }));
  vi.advanceTimersByTime(HOLD_MS);
  expect(onLongPress).not.toHaveBeenCalled();
  // The same press without leaving does count, so the silence before came from the leaving.
  tell(press());
  vi.advanceTimersByTime(HOLD_MS);
  expect(onLongPress).toHaveBeenCalled();
  vi.useRealTimers();
});
