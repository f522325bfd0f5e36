import { type MouseEvent, type PointerEvent, useEffect, useRef } from 'react';
import { cancelPress } from './cancelPress';
import { feelHold, HOLD_MS, hasMoved } from './feelHold';

/**
 * Handlers for something that also does something when it is held; its release is no tap then. The
 * context menu's key and the mouse's second button do the same.
 */
export function useLongPress(onLongPress: (() => void) | undefined) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const start = useRef({ x: 0, y: 0 });
  const wasHeld = useRef(false);

  const stop = () => clearTimeout(timer.current);
  useEffect(() => () => clearTimeout(timer.current), []);
  if (!onLongPress) return {};

  function hold(target: EventTarget): void {
    stop();
    if (wasHeld.current) return;
    wasHeld.current = true;
    cancelPress(target);
    feelHold();
    onLongPress?.();
  }

  return {
    onPointerDown({ button, clientX, clientY, target }: PointerEvent) {
      wasHeld.current = false;
      if (button !== 0) return;
      start.current = { x: clientX, y: clientY };
      timer.current = setTimeout(() => hold(target), HOLD_MS);
    },
    onPointerMove({ clientX, clientY }: PointerEvent) {
      if (hasMoved(start.current, { x: clientX, y: clientY })) stop();
    },
    onPointerUp: stop,
    onPointerCancel: stop,
    // A quick finger that scrolls is over something else before it is known to move.
    onPointerLeave: stop,
    onKeyDown() {
      wasHeld.current = false;
    },
    onContextMenu(event: MouseEvent) {
      event.preventDefault();
      hold(event.target);
    },
  };
}
