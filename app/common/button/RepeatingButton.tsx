/*
 * Calls `onPress` once for a tap; when held, it calls it after 500 ms and then every 160 ms until
 * the pointer is released, leaves or is cancelled, or the button is disabled. One timer serves
 * both the wait and the repeats.
 */
import { type PointerEvent, useEffect, useRef } from 'react';
import { cancelPress } from './cancelPress';
import { IconButton, type IconButtonProps } from './IconButton';

const HOLD_MS = 500;
const REPEAT_MS = 160;

export interface RepeatingButtonProps extends Omit<IconButtonProps, 'onPress' | 'onLongPress'> {
  onPress: () => void;
}

/** Takes one step when it is tapped, and goes on while it is held. */
export function RepeatingButton({ onPress, isDisabled = false, ...button }: RepeatingButtonProps) {
  const step = useRef(onPress);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const stop = () => clearTimeout(timer.current);
  // The chain of timers outlives renders, so it reads the newest `onPress` from the ref.
  useEffect(() => {
    step.current = onPress;
  });
  // At the last step, there is nothing to hold any more.
  useEffect(() => {
    if (isDisabled) clearTimeout(timer.current);
    return () => clearTimeout(timer.current);
  }, [isDisabled]);

  function repeat(): void {
    step.current();
    timer.current = setTimeout(repeat, REPEAT_MS);
  }

  const hold = {
    onPointerDown({ button: pressed, target }: PointerEvent) {
      stop();
      if (pressed !== 0) return;
      timer.current = setTimeout(() => {
        // This must come before `repeat`: its `pointercancel` bubbles to `stop`, which would clear
        // the timer for the next step.
        cancelPress(target);
        repeat();
      }, HOLD_MS);
    },
    onPointerUp: stop,
    onPointerCancel: stop,
    onPointerLeave: stop,
  };
  return <IconButton {...button} {...hold} isDisabled={isDisabled} onPress={onPress} />;
}
