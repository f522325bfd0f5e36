/*
 * A form with one field that renames the signed-in user. The typed text stays local until the
 * cloud has taken the name; then shareProfile updates the account store, and the page closes. If
 * the request doesn't succeed, the page stays open with the text as typed.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { AccountApiService } from '../../cloud/AccountApi';
import { AccountStoreService } from '../../cloud/AccountStore';
import { FieldForm } from '../../cloud/account/FieldForm';
import { unwrapCloudResult } from '../../cloud/CloudResponse';
import { Button } from '../../common/button/Button';
import { PageFrame } from '../../common/page/PageFrame';
import { TextField } from '../../common/text/TextField';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import styles from './NicknamePage.module.css';
import { shareProfile } from './shareProfile';

const LONGEST_NAME = 20;

/** How the account calls its user. */
export const NicknamePage = observer(() => {
  const page = usePage();
  const account = services.get(AccountStoreService);
  // Only the starting value comes from the account, so a later change there doesn't overwrite what
  // is being typed.
  const [typed, setTyped] = useState(account.user?.nickname ?? '');
  const name = typed.trim();
  // The limit counts the untrimmed text, as the error under the field does: 19 letters and 2
  // spaces make 21 and are refused, though the name itself has 19.
  const isValid = name !== '' && typed.length <= LONGEST_NAME;

  async function save(): Promise<void> {
    // Read before the request, so that the new name goes to the account that was signed in when
    // saving began.
    const uid = account.signedInUid;
    if (!isValid || uid === undefined) return;
    const { done } = await withBusy(
      async () => unwrapCloudResult(await services.get(AccountApiService).rename(name)),
      { failure: messages.requestFailed, success: messages.saved, canGiveUp: 'waiting' },
    );
    if (!done) return;
    // Waits for the store to be updated, so that the page beneath doesn't come back with the old
    // name.
    await shareProfile({ uid, nickname: name });
    page.close();
  }

  return (
    <PageFrame title={messages.changeNickname}>
      <FieldForm className={styles.form} onSubmit={save}>
        <TextField
          label={messages.nickname}
          hint={messages.nicknameHint}
          value={typed}
          onChange={setTyped}
          error={typed.length > LONGEST_NAME ? messages.nicknameHint : undefined}
          autoComplete="nickname"
          autoFocus
        />
        <Button type="submit" isDisabled={!isValid}>
          {messages.save}
        </Button>
      </FieldForm>
    </PageFrame>
  );
});
