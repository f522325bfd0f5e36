/*
 * Leads through a password reset without leaving the page: address and code come first, and the
 * new password takes their place once the flow is verified. One model lasts through both steps, so
 * the second finds the account and token of the first. The first step talks to the code flow
 * alone; the second submits through the model, which closes the page.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Button } from '../../../common/button/Button';
import { showSuccessToast } from '../../../common/notice/toasts';
import { PageFrame } from '../../../common/page/PageFrame';
import { TextField } from '../../../common/text/TextField';
import { messages } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import { usePage } from '../../../shell/pages/usePage';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { AccountApiService } from '../../AccountApi';
import { resetPassword } from '../../pages';
import { AccountStep } from '../AccountStep';
import type { CodeFlow } from '../CodeFlow';
import { EmailField } from '../EmailField';
import { NewPasswordStep } from '../NewPasswordStep';
import { SentCode } from '../SentCode';
import { ResetPasswordModel } from './ResetPasswordModel';
import styles from './ResetPasswordPage.module.css';

/** For a forgotten password: address and e-mailed code, then the new password. */
export const ResetPasswordPage = observer(
  ({ account = '' }: PropertiesOf<typeof resetPassword>) => {
    // Naming the route gives the page its result type, a string, which the model needs to hand the
    // account back.
    const page = usePage(resetPassword);
    // Made for the first render only. The account is thus a start value: a later change of the
    // property would not reach the model.
    const [model] = useState(() => {
      const { keyStore } = services.get(PlatformService);
      const sent = new SentCode(keyStore, 'resetPassword');
      return new ResetPasswordModel(services.get(AccountApiService), page, account, sent);
    });
    return (
      <PageFrame>
        {model.codeFlow.isVerified ? (
          <NewPasswordStep
            title={messages.resetPassword}
            text={messages.enterYourNewPassword}
            input={model.newPassword}
            onSubmit={() => model.setPassword()}
          />
        ) : (
          <AddressAndCode flow={model.codeFlow} />
        )}
      </PageFrame>
    );
  },
);

/**
 * A component of its own, as the seconds left are read only here: a running countdown doesn't
 * redraw the page around it.
 */
const AddressAndCode = observer(({ flow }: { flow: CodeFlow }) => {
  async function requestCode(): Promise<void> {
    // The button for a code is gone while the countdown runs, but submitting the address field
    // leads here too.
    if (flow.countdown.isRunning) return;
    if (await flow.requestCode()) showSuccessToast(messages.passcodeSent);
  }

  // Submitting the code field calls verify() even while the button below is disabled, so verify()
  // can't count on a complete input.
  return (
    <AccountStep title={messages.resetYourPassword} text={messages.enterEmailToGetOneTimePasscode}>
      <EmailField
        autoComplete="username"
        value={flow.account}
        error={flow.accountError}
        onChange={(account) => flow.setAccount(account)}
        onSubmit={requestCode}
      />
      <TextField
        label={messages.passcodeSixDigits}
        isLabelInside
        inputMode="numeric"
        autoComplete="one-time-code"
        value={flow.code}
        error={flow.codeError}
        onChange={(text) => flow.setCode(text)}
        onSubmit={() => flow.verify()}
        trailing={
          flow.countdown.isRunning ? (
            <span className={styles.countdown}>{flow.countdown.secondsLeft}s</span>
          ) : (
            <Button kind="plain" isCompact onPress={requestCode}>
              {messages.getACode}
            </Button>
          )
        }
      />
      <Button isDisabled={!flow.isComplete} onPress={() => flow.verify()}>
        {messages.next}
      </Button>
    </AccountStep>
  );
});
