import {
  type FocusEvent,
  type HTMLAttributes,
  type MouseEvent,
  type PointerEvent,
  type ReactNode,
  useRef,
} from 'react';
import {
  TextField as AriaTextField,
  FieldError,
  Input,
  Label,
  Text,
  TextArea,
} from 'react-aria-components';
import type { IconComponent } from '../icon/icons';
import { keepCharactersWhole } from './keepCharactersWhole';
import styles from './TextField.module.css';

type Field = HTMLInputElement | HTMLTextAreaElement;

export interface TextFieldProps {
  /** What is asked for. Stands over the field, or inside it while it is empty. */
  label: string;
  isLabelInside?: boolean;
  value: string;
  onChange: (text: string) => void;
  /** The return key. */
  onSubmit?: () => void;
  onBlur?: () => void;
  placeholder?: string;
  /** Helps before something goes wrong. */
  hint?: string;
  /** What is wrong with the text, and what to do. */
  error?: string | undefined;
  maxLength?: number;
  type?: 'text' | 'email' | 'password' | 'search' | 'tel' | 'url';
  inputMode?: HTMLAttributes<HTMLInputElement>['inputMode'];
  /** What the phone may fill in by itself; nothing unless said. */
  autoComplete?: string;
  /** The phone mends nothing: no capitals of its own, no other word. */
  isVerbatim?: boolean;
  icon?: IconComponent;
  /** A button or unit at the end of the field. */
  trailing?: ReactNode;
  /** With more than one, it grows with its text. */
  rows?: number;
  autoFocus?: boolean;
  /** For a text that is replaced more often than edited. */
  selectsOnFocus?: boolean;
  isDisabled?: boolean;
}

export function TextField({
  label,
  isLabelInside = false,
  value,
  onChange,
  onSubmit,
  onBlur,
  placeholder = isLabelInside ? label : '',
  hint,
  error,
  maxLength,
  type = 'text',
  inputMode,
  autoComplete = 'off',
  isVerbatim = false,
  icon: Icon,
  trailing,
  rows = 1,
  autoFocus = false,
  selectsOnFocus = false,
  isDisabled = false,
}: TextFieldProps) {
  const wasInside = useRef(false);
  const input = {
    ref: keepCharactersWhole,
    placeholder,
    className: styles.input ?? '',
    ...(inputMode && { inputMode }),
    ...(selectsOnFocus && {
      onFocus: ({ currentTarget }: FocusEvent<Field>) => currentTarget.select(),
      onPointerDown: ({ currentTarget }: PointerEvent<Field>) => {
        wasInside.current = currentTarget === document.activeElement;
      },
      // After the click, Safari puts the caret where the finger was, and selects nothing any more.
      onClick: ({ currentTarget }: MouseEvent<Field>) => {
        const { value: before } = currentTarget;
        const select = () => {
          // Not if something was typed already: the first letter would be typed over.
          if (currentTarget.value === before) currentTarget.select();
        };
        if (!wasInside.current) setTimeout(select);
      },
    }),
    ...(isVerbatim && { autoCapitalize: 'none', autoCorrect: 'off', spellCheck: false }),
  };
  return (
    <AriaTextField
      {...(isLabelInside && { 'aria-label': label })}
      {...(maxLength !== undefined && { maxLength })}
      {...(onBlur && { onBlur })}
      value={value}
      onChange={onChange}
      type={type}
      autoComplete={autoComplete}
      autoFocus={autoFocus}
      isInvalid={error !== undefined}
      isDisabled={isDisabled}
      className={styles.field ?? ''}
      onKeyDown={(event) => {
        if (event.key === 'Enter' && rows === 1) onSubmit?.();
        // Escape is for the dialog around the field.
        event.continuePropagation();
      }}
    >
      {!isLabelInside && <Label className={styles.label ?? ''}>{label}</Label>}
      <div className={styles.box}>
        {Icon && <Icon className={styles.icon} />}
        {rows > 1 ? (
          <div className={styles.growing} data-text={value}>
            <TextArea {...input} rows={rows} />
          </div>
        ) : (
          <Input {...input} />
        )}
        {trailing}
      </div>
      {(hint || maxLength !== undefined) && !error && (
        <Text slot="description" className={styles.hint ?? ''}>
          <span>{hint}</span>
          {maxLength !== undefined && <span>{`${value.length}/${maxLength}`}</span>}
        </Text>
      )}
      {/* Screen readers tell of an error that comes with a press on a button below the fields. */}
      <div role="alert" className={styles.news}>
        <FieldError className={styles.error ?? ''}>{error}</FieldError>
      </div>
    </AriaTextField>
  );
}
