/*
 * Offers a number of patterns as pictures in a grid, and reports the one that is picked. Patterns
 * count from 1 throughout: with a count of 3 the options are 1, 2 and 3, and the same numbers go
 * to picture and onChange.
 */
import type { CSSProperties, ReactNode } from 'react';
import { OptionSelector } from '../../../common/choice/OptionSelector';
import { messages } from '../../../l10n/messages';
import styles from './PatternPicker.module.css';

export interface PatternPickerProps {
  count: number;
  /**
   * Reaches the style sheet as the custom property --columns.
   */
  columns: number;
  /** From 1. */
  value: number;
  onChange: (pattern: number) => void;
  picture: (pattern: number) => ReactNode;
}

/** Everything that can be made of music, side by side. */
export const PatternPicker = ({ count, columns, value, onChange, picture }: PatternPickerProps) => (
  <div className={styles.patterns} style={{ '--columns': columns } as CSSProperties}>
    <OptionSelector
      label={messages.pattern}
      value={value}
      options={Array.from({ length: count }, (_, index) => ({
        value: index + 1,
        label: `${messages.pattern} ${index + 1}`,
      }))}
      onChange={onChange}
      renderOption={(option) => picture(option.value)}
    />
  </div>
);
