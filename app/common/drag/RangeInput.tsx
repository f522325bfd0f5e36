import type { ComponentProps } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { useFocusRing } from 'react-aria/useFocusRing';
import styles from './RangeInput.module.css';

export interface RangeInputProps extends Omit<ComponentProps<'input'>, 'type' | 'className'> {
  label: string;
  /** The value as it is said. */
  valueText: string;
}

/**
 * Lies unseen over a dragged control and speaks for it to the keyboard and to screen readers. It
 * has [data-focus-visible] while keys are in use; a finger's press focuses it without a ring.
 */
export function RangeInput({ label, valueText, ...props }: RangeInputProps) {
  const { isFocusVisible, focusProps } = useFocusRing();
  return (
    <input
      {...mergeProps(props, focusProps)}
      type="range"
      className={styles.input}
      aria-label={label}
      aria-valuetext={valueText}
      data-focus-visible={isFocusVisible || undefined}
    />
  );
}
