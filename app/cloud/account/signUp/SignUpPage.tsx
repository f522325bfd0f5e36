/*
 * Leads through the sign-up by drawing the one step that the model names at the moment. No step
 * switches to the next by itself: submitting changes the code flow or the password in the
 * SignUpModel, its step changes with them, and the observer draws the page again. The first two
 * steps work on the code flow, the last one on the model, which joins flow and password.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Button } from '../../../common/button/Button';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import { usePage } from '../../../shell/pages/usePage';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { AccountApiService } from '../../AccountApi';
import { AccountStep } from '../AccountStep';
import { CodeStep } from '../CodeStep';
import { EmailField } from '../EmailField';
import { NewPasswordStep } from '../NewPasswordStep';
import { SentCode } from '../SentCode';
import { SignUpModel } from './SignUpModel';

/** Address, e-mailed code, password: then the account is there and its user signed in. */
export const SignUpPage = observer(() => {
  // The page's lifetime goes to the model, which passes it on to its code flow.
  const { lifetime } = usePage();
  // Made once for the page, since a new model at each render would lose the address, the token and
  // the password. The SentCode is kept under 'signUp' in the key store.
  const [model] = useState(
    () =>
      new SignUpModel(
        services.get(AccountApiService),
        services.get(NavigatorService),
        lifetime,
        new SentCode(services.get(PlatformService).keyStore, 'signUp'),
      ),
  );
  const { codeFlow } = model;
  return (
    <PageFrame>
      {model.step === 'account' && (
        <AccountStep
          title={messages.createAnAccount}
          text={messages.enterEmailToCreateAccount}
          onSubmit={() => codeFlow.requestCode()}
        >
          <EmailField
            autoComplete="email"
            autoFocus
            value={codeFlow.account}
            error={codeFlow.accountError}
            onChange={(account) => codeFlow.setAccount(account)}
          />
          <Button type="submit">{messages.next}</Button>
        </AccountStep>
      )}
      {model.step === 'code' && <CodeStep flow={codeFlow} />}
      {model.step === 'password' && (
        <NewPasswordStep
          title={messages.setupPassword}
          text={messages.almostDoneEnterPasswordToCreateAccount}
          input={model.newPassword}
          onSubmit={() => model.signUp()}
        />
      )}
    </PageFrame>
  );
});
