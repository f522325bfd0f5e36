import { useState } from 'react';
import { PasswordField, type PasswordFieldProps } from '../../common/text/PasswordField';
import { messages } from '../../l10n/messages';
import { passwordCharactersOf, withSignsTogether } from './checks';

/**
 * Takes only the characters that the cloud allows in passwords, and says so when one was left out: nobody shall set a
 * password other than the one they typed. People look at the keys while they type, so this message stays until the
 * field is empty again.
 */
export function AccountPasswordField({ onChange, error, ...field }: PasswordFieldProps) {
  const [wasRefused, setRefused] = useState(false);
  return (
    <PasswordField
      {...field}
      error={
        error ??
        (wasRefused ? withSignsTogether(messages.passwordAllowedCharacters.trim()) : undefined)
      }
      onChange={(text) => {
        const accepted = passwordCharactersOf(text);
        setRefused(accepted !== text || (wasRefused && text !== ''));
        onChange(accepted);
      }}
    />
  );
}
