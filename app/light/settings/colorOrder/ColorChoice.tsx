/*
 * Draws the possible answers as a horizontal group of radio buttons, each with the name and color
 * that `looks` holds for it. The choice is kept by the caller: it comes in as `value` and goes out
 * through `onChange`.
 */
import type { CSSProperties } from 'react';
import { Radio, RadioGroup } from 'react-aria-components';
import { CheckIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import styles from './ColorChoice.module.css';
import type { Answer } from './ColorOrderModel';
import type { AnswerLook } from './wiringOf';

export interface ColorChoiceProps {
  /** What is asked. */
  label: string;
  /**
   * Each answer may occur only once, since it serves both as the React key and as the value of its
   * radio button.
   */
  options: readonly Answer[];
  looks: Readonly<Record<Answer, AnswerLook>>;
  value: Answer | undefined;
  onChange: (answer: Answer) => void;
}

/** Large dots in the colors that a light can show. */
export const ColorChoice = ({ label, options, looks, value, onChange }: ColorChoiceProps) => (
  <RadioGroup
    aria-label={label}
    orientation="horizontal"
    value={value ?? null}
    onChange={(answer) => onChange(answer as Answer)}
    className={styles.choice ?? ''}
    data-count={options.length}
  >
    {options.map((option) => {
      const { label: name, color } = looks[option];
      return (
        <Radio
          key={option}
          value={option}
          aria-label={messages[name].replace('\n', ' ')}
          className={styles.option ?? ''}
          data-tone={toneOf(color)}
          {...(color && { style: { '--color': color } as CSSProperties })}
        >
          <span className={styles.name}>{messages[name]}</span>
          <CheckIcon className={styles.check} aria-hidden="true" />
        </Radio>
      );
    })}
  </RadioGroup>
);

/** Texts have to be read on their colors. */
function toneOf(color: string | undefined): 'plain' | 'light' | 'deep' {
  if (!color) return 'plain';
  // Reads the two green digits of a color written as #rrggbb, and takes them alone as the measure
  // of brightness. #ffff00 gives 0xff and is light; #ff0000 gives 0 and is deep, and so is exactly
  // 0xc0. A short form such as #fff would give only 0xf, and count as deep.
  return Number.parseInt(color.slice(3, 5), 16) > 0xc0 ? 'light' : 'deep';
}
