import type { ComponentProps, KeyboardEvent } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { useFocusRing } from 'react-aria/useFocusRing';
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

/**
 * Lies unseen over a dragged control and speaks for it to the keyboard and to screen readers. It
 * has [data-focus-visible] while keys are in use; a finger's press focuses it without a ring.
 */
export function RangeInput({ label, valueText, onStep, ...props }: RangeInputProps) {
  const { isFocusVisible, focusProps } = useFocusRing();
  function onKeyDown(event: KeyboardEvent): void {
    const step = arrowStep(event);
    if (!step) return;
    event.preventDefault();
    onStep(step);
  }
  return (
    <input
      {...mergeProps(props, focusProps)}
      type="range"
      onKeyDown={onKeyDown}
      className={styles.input}
      aria-label={label}
      aria-valuetext={valueText}
      data-focus-visible={isFocusVisible || undefined}
    />
  );
}
