import type { ReactNode } from 'react';
import type { LedSize } from '../../base/leds';
import { TextField } from '../../common/text/TextField';
import { messages } from '../../l10n/messages';
import styles from './SizeFields.module.css';

interface SizeFieldsProps {
  size: LedSize;
  onChange: (size: LedSize) => void;
  /** How many digits a side can have. */
  digits: number;
  /** What the total may be. */
  limit?: string;
  /** What is wrong with it, if anything. */
  error?: string | undefined;
  /** A button beside the fields. */
  children?: ReactNode;
}

const sides = ['width', 'height'] as const;

/** A width and a height, in LEDs. */
export function SizeFields({ size, onChange, digits, limit, error, children }: SizeFieldsProps) {
  return (
    <div className={styles.size}>
      <div className={styles.fields}>
        {sides.map((side) => (
          <TextField
            key={side}
            label={messages[side]}
            inputMode="numeric"
            // An empty field counts as 0.
            value={size[side] === 0 ? '' : String(size[side])}
            placeholder="0"
            onChange={(typed) =>
              onChange({ ...size, [side]: Number(typed.replace(/\D/g, '').slice(0, digits)) })
            }
            selectsOnFocus
          />
        ))}
        {children}
      </div>
      <p className={styles.total}>
        {messages.totalPixelsLabel(size.width * size.height)} {!error && limit}
      </p>
      <p className={styles.error} role="alert">
        {error}
      </p>
    </div>
  );
}
