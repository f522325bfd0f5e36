import { useRef, useState } from 'react';

export interface LiveValueOptions<T> {
  value: T;
  /** Called with every new value while the user drags, presses keys or turns. */
  onChange?: ((value: T) => void) | undefined;
  /** Called once with the last value when the user lets go. */
  onChangeEnd?: ((value: T) => void) | undefined;
  /** `onChange` too is called only when the user lets go: for lights behind a slow connection. */
  reportOnRelease?: boolean | undefined;
}

export interface LiveValue<T> {
  /** Follows the finger while there is one, and the caller's value otherwise. */
  readonly shown: T;
  readonly active: boolean;
  begin(): void;
  change(value: T): void;
  end(): void;
  /** Puts back the value from before the gesture. */
  cancel(): void;
}

interface Gesture<T> {
  before: T;
  now: T;
}

/**
 * The value under the user's finger. What the caller passes meanwhile doesn't disturb it, so that
 * late answers of a light never pull the control back.
 */
export function useLiveValue<T>(options: LiveValueOptions<T>): LiveValue<T> {
  const [drawn, setDrawn] = useState<Gesture<T>>();
  // Several events can arrive before the next drawing; each must see what the last one did.
  const gesture = useRef<Gesture<T>>(undefined);

  function become(next: Gesture<T> | undefined): void {
    gesture.current = next;
    setDrawn(next);
  }

  function begin(): void {
    if (!gesture.current) become({ before: options.value, now: options.value });
  }

  function change(value: T): void {
    const { before, now } = gesture.current ?? { before: options.value, now: options.value };
    if (gesture.current && Object.is(now, value)) return;
    become({ before, now: value });
    if (!options.reportOnRelease && !Object.is(now, value)) options.onChange?.(value);
  }

  function end(): void {
    const last = gesture.current;
    if (!last) return;
    become(undefined);
    if (options.reportOnRelease) options.onChange?.(last.now);
    options.onChangeEnd?.(last.now);
  }

  function cancel(): void {
    const last = gesture.current;
    if (!last) return;
    become(undefined);
    if (options.reportOnRelease || Object.is(last.now, last.before)) return;
    options.onChange?.(last.before);
    options.onChangeEnd?.(last.before);
  }

  return {
    shown: drawn ? drawn.now : options.value,
    active: drawn !== undefined,
    begin,
    change,
    end,
    cancel,
  };
}
