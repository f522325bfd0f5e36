import { useId, useState } from 'react';
import styles from './PinField.module.css';

export interface PinFieldProps {
  label: string;
  value: string;
  onChange: (digits: string) => void;
  /** Called once all cells are filled. */
  onComplete?: (digits: string) => void;
  length?: number;
  /** For codes that are not made of digits alone. */
  takesLetters?: boolean;
  /** Shows dots in place of the digits. */
  isObscured?: boolean;
  /** A code that was sent to the phone can be taken from the message. */
  isOneTimeCode?: boolean;
  error?: string | undefined;
  autoFocus?: boolean;
  isDisabled?: boolean;
}

/**
 * A cell for each digit. One real input lies over all of them, so that pasting, filling in from a
 * message and screen readers work as in any field.
 */
export function PinField({
  label,
  value,
  onChange,
  onComplete,
  length = 6,
  takesLetters = false,
  isObscured = false,
  isOneTimeCode = false,
  error,
  autoFocus = false,
  isDisabled = false,
}: PinFieldProps) {
  const errorId = useId();
  const [isFocused, setFocused] = useState(false);
  const places = Array.from({ length }, (_, place) => place);

  const foreign = takesLetters ? /\s/g : /\D/g;

  function take(text: string): void {
    const digits = text.replace(foreign, '').slice(0, length);
    if (digits === value) return;
    onChange(digits);
    if (digits.length === length) onComplete?.(digits);
  }

  return (
    <div className={styles.field} data-disabled={isDisabled || undefined}>
      <div className={styles.cells} data-invalid={error === undefined ? undefined : true}>
        {places.map((place) => (
          <span
            key={place}
            className={styles.cell}
            data-current={(isFocused && place === Math.min(value.length, length - 1)) || undefined}
          >
            {isObscured && value[place] ? '•' : value[place]}
          </span>
        ))}
        <input
          className={styles.input}
          aria-label={label}
          aria-invalid={error !== undefined}
          aria-describedby={error === undefined ? undefined : errorId}
          type={isObscured ? 'password' : 'text'}
          inputMode={takesLetters ? 'text' : 'numeric'}
          autoComplete={isOneTimeCode ? 'one-time-code' : 'off'}
          // biome-ignore lint/a11y/noAutofocus: a page that asks only for a code opens ready to type
          autoFocus={autoFocus}
          disabled={isDisabled}
          value={value}
          onChange={(event) => take(event.target.value)}
          onPaste={(event) => {
            event.preventDefault();
            const pasted = event.clipboardData.getData('text').replace(foreign, '');
            // A whole code takes the place of what was typed so far.
            take(pasted.length >= length ? pasted : value + pasted);
          }}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          onSelect={({ currentTarget }) => {
            // Digits come and go at the end; the cells have no place for a cursor.
            const { selectionStart, value: text } = currentTarget;
            if (selectionStart !== text.length) currentTarget.setSelectionRange(99, 99);
          }}
        />
      </div>
      {error !== undefined && (
        <span id={errorId} role="alert" className={styles.error}>
          {error}
        </span>
      )}
    </div>
  );
}
