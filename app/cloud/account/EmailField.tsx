/*
 * A text field set up for e-mail addresses, whose callers can pass only the properties picked
 * below, so its label stays the same.
 */
import { TextField, type TextFieldProps } from '../../common/text/TextField';
import { messages } from '../../l10n/messages';

export type EmailFieldProps = Pick<
  TextFieldProps,
  'value' | 'onChange' | 'onSubmit' | 'error' | 'autoComplete' | 'autoFocus'
>;

export function EmailField(field: EmailFieldProps) {
  return (
    <TextField label={messages.email} isLabelInside type="email" inputMode="email" {...field} />
  );
}
