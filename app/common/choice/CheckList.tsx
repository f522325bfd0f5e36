import { type ReactNode, useDeferredValue } from 'react';
import { Checkbox, CheckboxGroup } from 'react-aria-components';
import type { Option } from './OptionSelector';
import styles from './OptionSelector.module.css';
import { Tick } from './Tick';

export interface CheckListProps<Value> {
  /** What the choice is about. */
  label: string;
  values: readonly Value[];
  options: readonly Option<Value>[];
  onChange: (values: Value[]) => void;
  /** Draws an option in its own way. */
  renderOption?: (option: Option<Value>) => ReactNode;
}

/** As many as a phone shows at once. */
const FIRST = 12;

/** Any number of things out of a few, one below the other. */
export function CheckList<Value>({
  label,
  values,
  options,
  onChange,
  renderOption = (option) => <span className={styles.text}>{option.label}</span>,
}: CheckListProps<Value>) {
  // Whoever opens a long list doesn't wait for what is out of sight.
  const shown = useDeferredValue(options, options.slice(0, FIRST));
  const keyOf = (value: Value) => String(options.findIndex((option) => option.value === value));
  return (
    <CheckboxGroup
      aria-label={label}
      value={values.map(keyOf)}
      onChange={(keys) =>
        onChange(
          options.filter(({ value }) => keys.includes(keyOf(value))).map(({ value }) => value),
        )
      }
      className={`${styles.selector} ${styles.list}`}
    >
      {shown.map((option) => (
        <Checkbox
          key={keyOf(option.value)}
          value={keyOf(option.value)}
          className={styles.option ?? ''}
        >
          {({ isSelected }) => (
            <>
              {renderOption(option)}
              <Tick isOn={isSelected} className={styles.tick} />
            </>
          )}
        </Checkbox>
      ))}
    </CheckboxGroup>
  );
}
