import { type MouseEvent, type PointerEvent, useEffect, useRef } from 'react';

const holdMilliseconds = 500;
/** A finger that moves further wants to scroll or drag. */
const holdTolerance = 10;

/**
 * Handlers for a plain button that also does something when it is held. The click that ends the
 * hold is swallowed. The context menu's key and the mouse's second button do the same.
 */
export function useLongPress(onLongPress: (() => void) | undefined) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const start = useRef({ x: 0, y: 0 });
  const wasHeld = useRef(false);

  const stop = () => clearTimeout(timer.current);
  useEffect(() => () => clearTimeout(timer.current), []);
  if (!onLongPress) return {};

  function hold(): void {
    stop();
    if (wasHeld.current) return;
    wasHeld.current = true;
    onLongPress?.();
  }

  return {
    onPointerDown(event: PointerEvent) {
      wasHeld.current = false;
      if (event.button !== 0) return;
      start.current = { x: event.clientX, y: event.clientY };
      timer.current = setTimeout(hold, holdMilliseconds);
    },
    onPointerMove({ clientX, clientY }: PointerEvent) {
      const { x, y } = start.current;
      if (Math.hypot(clientX - x, clientY - y) > holdTolerance) stop();
    },
    onPointerUp: stop,
    onPointerCancel: stop,
    onContextMenu(event: MouseEvent) {
      event.preventDefault();
      hold();
    },
    onClickCapture(event: MouseEvent) {
      if (wasHeld.current) event.stopPropagation();
      wasHeld.current = false;
    },
  };
}
