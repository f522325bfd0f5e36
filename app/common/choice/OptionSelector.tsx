/*
 * Shows options as a radio group in one of three layouts. The group knows options only by their
 * index written as a string, so that values can be of any type; a choice is turned back into its
 * value before it is reported. The index of the chosen option also steers the scrolling and what
 * is drawn as selected.
 */
import type { ReactNode } from 'react';
import { Radio, RadioGroup } from 'react-aria-components';
import { CheckIcon, type IconComponent } from '../icon/icons';
import { useSelectedInSight } from '../scroll/useSelectedInSight';
import { useStartAt } from '../scroll/useStartAt';
import styles from './OptionSelector.module.css';

export interface Option<Value> {
  /**
   * Compared by `===`: an object has to be the very same one, not an equal copy.
   */
  value: Value;
  /**
   * Also the React key, so no two options of a selector may share one.
   */
  label: string;
  icon?: IconComponent;
}

export interface OptionSelectorProps<Value> {
  /** What the choice is about. */
  label: string;
  value: Value | undefined;
  options: readonly Option<Value>[];
  onChange: (value: Value) => void;
  /**
   * `icons`: a row of icons, for directions and the like. `chips`: written labels that scroll
   * sideways. `list`: one below the other.
   */
  layout?: 'icons' | 'chips' | 'list';
  /** Draws an option in its own way; the label stays its name. */
  renderOption?: (option: Option<Value>, isSelected: boolean) => ReactNode;
  /** A button at the end of an option, for something else than choosing it. */
  action?: (option: Option<Value>) => ReactNode;
  isDisabled?: boolean;
}

export function OptionSelector<Value>({
  label,
  value,
  options,
  onChange,
  layout = 'icons',
  renderOption,
  action,
  isDisabled = false,
}: OptionSelectorProps<Value>) {
  // Is -1 if no option matches. The group then gets null, which means that nothing is chosen,
  // while undefined would let it keep a state of its own.
  const chosen = options.findIndex((option) => option.value === value);
  const row = useSelectedInSight<HTMLDivElement>(chosen);
  const start = useStartAt<HTMLLabelElement>(layout === 'list' ? chosen : undefined);

  function content(option: Option<Value>, isSelected: boolean): ReactNode {
    // Goes before the layout, so icon, text and check mark are then up to the caller.
    if (renderOption) return renderOption(option, isSelected);
    const icon = option.icon && <option.icon />;
    if (layout === 'icons') return icon ?? option.label;
    return (
      <>
        {icon}
        <span className={styles.text}>{option.label}</span>
        {layout === 'list' && <CheckIcon className={styles.check} />}
      </>
    );
  }

  return (
    <RadioGroup
      ref={row}
      aria-label={label}
      orientation={layout === 'list' ? 'vertical' : 'horizontal'}
      value={chosen < 0 ? null : String(chosen)}
      onChange={(index) => {
        // The third option comes as "2" and is read from `options[2]`.
        const option = options[Number(index)];
        if (option) onChange(option.value);
      }}
      isDisabled={isDisabled}
      className={`${styles.selector} ${styles[layout]}`}
    >
      {options.map((option, index) => {
        const radio = (
          <Radio
            key={option.label}
            ref={index === chosen ? start : null}
            value={String(index)}
            aria-label={option.label}
            className={styles.option ?? ''}
          >
            {content(option, index === chosen)}
          </Radio>
        );
        if (!action) return radio;
        // The action stands beside the radio, not inside its label, where a press would choose the
        // option too.
        return (
          <div key={option.label} className={styles.row}>
            {radio}
            {action(option)}
          </div>
        );
      })}
    </RadioGroup>
  );
}
