/*
 * Asks for the name of a new car and hands it on, trimmed, from the text field or the button.
 */
import { useState } from 'react';
import { Button } from '../../../common/button/Button';
import { TextField } from '../../../common/text/TextField';
import { messages } from '../../../l10n/messages';
import { LONGEST_NAME } from '../../../light/settings/renameDevice';
import { SignalPicture } from '../picture/SignalPicture';
import styles from './NewCarForm.module.css';

/** What a car is called that comes to be with its first controller. */
export function NewCarForm({ onNamed }: { onNamed: (name: string) => void }) {
  const [text, setText] = useState('');
  // Trimming comes before measuring: ' Van ' counts as 3 characters, and spaces alone count as no
  // name.
  const name = text.trim();
  const isValid = name !== '' && name.length <= LONGEST_NAME;
  const confirm = () => {
    // Submitting from the text field doesn't pass the disabled button, so the name is checked here
    // too.
    if (isValid) onNamed(name);
  };
  return (
    <div className={styles.form}>
      <div className={styles.car}>
        <SignalPicture />
      </div>
      <h2 className={styles.title}>{messages.newCar}</h2>
      <TextField
        label={messages.enterCarName}
        hint={messages.enter1To10Characters}
        value={text}
        onChange={setText}
        onSubmit={confirm}
        maxLength={LONGEST_NAME}
      />
      <Button isDisabled={!isValid} onPress={confirm}>
        {messages.confirm}
      </Button>
    </div>
  );
}
