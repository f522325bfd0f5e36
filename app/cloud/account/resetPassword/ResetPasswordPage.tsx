import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Button } from '../../../common/button/Button';
import { showSuccessToast } from '../../../common/notice/toasts';
import { PageFrame } from '../../../common/page/PageFrame';
import { TextField } from '../../../common/text/TextField';
import { messages } from '../../../l10n/messages';
import { usePage } from '../../../shell/pages/usePage';
import { services } from '../../../shell/services';
import { AccountApiService } from '../../AccountApi';
import { AccountStep } from '../AccountStep';
import type { CodeFlow } from '../CodeFlow';
import { NewPasswordStep } from '../NewPasswordStep';
import { ResetPasswordModel } from './ResetPasswordModel';

const codeLength = 6;

/** For a forgotten password: address and e-mailed code, then the new password. */
export const ResetPasswordPage = observer(({ account = '' }: { account?: string }) => {
  const page = usePage();
  const [model] = useState(
    () => new ResetPasswordModel(services.get(AccountApiService), page, account),
  );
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
});

const AddressAndCode = observer(({ flow }: { flow: CodeFlow }) => {
  const isComplete = flow.token !== '' && flow.code.length === codeLength;

  async function requestCode(): Promise<void> {
    if (await flow.requestCode()) showSuccessToast(messages.passcodeSent);
  }

  return (
    <AccountStep title={messages.resetYourPassword} text={messages.enterEmailToGetOneTimePasscode}>
      <TextField
        label={messages.email}
        isLabelInside
        type="email"
        inputMode="email"
        autoComplete="username"
        value={flow.account}
        error={flow.accountError}
        onChange={(account) => flow.setAccount(account)}
      />
      <TextField
        label={messages.passcodeSixDigits}
        isLabelInside
        inputMode="numeric"
        autoComplete="one-time-code"
        value={flow.code}
        error={flow.codeError}
        onChange={(text) => flow.setCode(text.replace(/\D/g, '').slice(0, codeLength))}
        onSubmit={() => isComplete && flow.verify()}
        trailing={
          <Button
            kind="plain"
            isCompact
            isDisabled={flow.countdown.isRunning}
            onPress={requestCode}
          >
            {flow.countdown.isRunning ? `${flow.countdown.secondsLeft}s` : messages.getACode}
          </Button>
        }
      />
      <Button isDisabled={!isComplete} onPress={() => flow.verify()}>
        {messages.next}
      </Button>
    </AccountStep>
  );
});
