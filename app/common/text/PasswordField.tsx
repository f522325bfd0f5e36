/*
 * Wraps `TextField` with a button at its end that switches the input between dots and plain text.
 * The text belongs to the caller; only whether it is shown is kept here.
 */
import { useState } from 'react';
import { messages } from '../../l10n/messages';
import { IconButton } from '../button/IconButton';
import { HideIcon, ShowIcon } from '../icon/icons';
import { TextField, type TextFieldProps } from './TextField';

/**
 * `rows` is left out because more than one would render a text area, which can't hide its text.
 */
export type PasswordFieldProps = Omit<
  TextFieldProps,
  'type' | 'trailing' | 'rows' | 'inputMode' | 'isVerbatim'
>;

/** A text that nobody reads over the user's shoulder, unless the user wants to see it. */
export function PasswordField(props: PasswordFieldProps) {
  // Starts hidden on each mount, so a text once shown is covered again when the field comes back.
  const [isShown, setShown] = useState(false);
  return (
    <TextField
      {...props}
      isVerbatim
      type={isShown ? 'text' : 'password'}
      trailing={
        <IconButton
          label={isShown ? messages.hidePassword : messages.showPassword}
          onPress={() => setShown(!isShown)}
        >
          {isShown ? <HideIcon /> : <ShowIcon />}
        </IconButton>
      }
    />
  );
}
