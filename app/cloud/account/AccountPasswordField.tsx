import { useState } from 'react';
import { PasswordField, type PasswordFieldProps } from '../../common/text/PasswordField';
import { messages } from '../../l10n/messages';
import { passwordCharactersOf } from './checks';

/**
 * Takes only the characters that the cloud allows in passwords, and says so when one was left out:
 * nobody shall set a password other than the one he typed.
 */
export function AccountPasswordField({ onChange, ...field }: PasswordFieldProps) {
  const [wasRefused, setRefused] = useState(false);
  return (
    <PasswordField
      {...field}
      {...(wasRefused && { error: messages.passwordAllowedCharacters.trim() })}
      onChange={(text) => {
        const accepted = passwordCharactersOf(text);
        setRefused(accepted !== text);
        onChange(accepted);
      }}
    />
  );
}
