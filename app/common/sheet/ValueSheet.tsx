import { type ReactNode, useState } from 'react';
import { messages } from '../../l10n/messages';
import { Button } from '../button/Button';
import type { Asked } from '../overlay/openModal';
import { SheetTitle } from './SheetTitle';
import { type SheetOptions, showRoundedBottomSheet } from './showSheet';
import styles from './ValueSheet.module.css';

export interface ValueSheetProps<Value> {
  title: ReactNode;
  subtitle?: ReactNode;
  initialValue: Value;
  /** Shows the value and lets the user change it. */
  content: (value: Value, onChange: (value: Value) => void) => ReactNode;
  /** Confirming waits until the value passes. */
  isValid?: (value: Value) => boolean;
  confirmText?: ReactNode;
  /** Gets the confirmed value, or nothing. */
  close: (value?: Value) => void;
}

/** The content of every sheet that asks for a value: change it, then take it or leave it. */
export function ValueSheet<Value>({
  title,
  subtitle,
  initialValue,
  content,
  isValid = () => true,
  confirmText,
  close,
}: ValueSheetProps<Value>) {
  const [value, setValue] = useState<{ current: Value }>({ current: initialValue });
  const canConfirm = isValid(value.current);
  return (
    <form
      onSubmit={(event) => {
        event.preventDefault();
        if (canConfirm) close(value.current);
      }}
    >
      <SheetTitle subtitle={subtitle}>{title}</SheetTitle>
      {content(value.current, (current) => setValue({ current }))}
      <div className={styles.buttons}>
        <Button kind="secondary" onPress={() => close()}>
          {messages.cancel}
        </Button>
        <Button type="submit" isDisabled={!canConfirm}>
          {confirmText ?? messages.ok}
        </Button>
      </div>
    </form>
  );
}

/** Asks for a value in a bottom sheet. */
export function showValueSheet<Value>(
  sheet: Omit<ValueSheetProps<Value>, 'close'>,
  options?: SheetOptions,
): Asked<Value> {
  return showRoundedBottomSheet<Value>((close) => <ValueSheet {...sheet} close={close} />, options);
}
