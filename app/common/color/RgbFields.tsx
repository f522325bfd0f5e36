import { useState } from 'react';
import { type Argb, argb, blueOf, greenOf, redOf } from '../../base/color';
import { messages, type TextKey } from '../../l10n/messages';
import { TextField } from '../text/TextField';
import styles from './RgbFields.module.css';

export interface RgbFieldsProps {
  color: Argb;
  onChange: (color: Argb) => void;
}

const names = ['red', 'green', 'blue'] as const satisfies readonly TextKey[];

/** What a field makes of what is typed: a number of one byte, or nothing yet. */
export function channelText(typed: string): string {
  const digits = typed.replace(/\D/g, '');
  return digits === '' ? '' : String(Math.min(Number(digits), 255));
}

/** A color as three numbers, as other programs tell it. */
export function RgbFields({ color, onChange }: RgbFieldsProps) {
  /** A field that was emptied; the color stays until there is a number again. */
  const [emptied, setEmptied] = useState<number>();
  const channels = [redOf(color), greenOf(color), blueOf(color)];

  function type(index: number, typed: string): void {
    const text = channelText(typed);
    setEmptied(text === '' ? index : undefined);
    if (text === '') return;
    const [red = 0, green = 0, blue = 0] = channels.with(index, Number(text));
    onChange(argb(red, green, blue));
  }

  return (
    <div className={styles.fields}>
      {names.map((name, index) => (
        <TextField
          key={name}
          label={messages[name]}
          inputMode="numeric"
          value={index === emptied ? '' : String(channels[index])}
          onChange={(typed) => type(index, typed)}
          onBlur={() => setEmptied(undefined)}
          selectsOnFocus
        />
      ))}
    </div>
  );
}
