import type { ComponentProps, KeyboardEvent } from 'react';
import { type ArrowStep, arrowStep } from './arrowStep';
import styles from './RangeInput.module.css';

export interface RangeInputProps
  extends Omit<ComponentProps<'input'>, 'type' | 'className' | 'onKeyDown'> {
  label: string;
  /** The value as it is said. */
  valueText: string;
  /** A key moves it. Screen readers change it without any key, and call `onChange`. */
  onStep: (step: ArrowStep) => void;
}

/** Lies unseen over a dragged control and speaks for it to the keyboard and to screen readers. */
export function RangeInput({ label, valueText, onStep, ...props }: RangeInputProps) {
  function onKeyDown(event: KeyboardEvent): void {
    const step = arrowStep(event);
    if (!step) return;
    event.preventDefault();
    onStep(step);
  }
  return (
    <input
      {...props}
      type="range"
      onKeyDown={onKeyDown}
      className={styles.input}
      aria-label={label}
      aria-valuetext={valueText}
    />
  );
}
