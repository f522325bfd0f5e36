/*
 * Shows the form for signing in with an e-mail address and a password, or a notice in its place
 * when the app has no cloud configured. Input, field errors and the sign-in itself live in one
 * SignInModel, which the form reads and changes through its callbacks; being an observer, the page
 * draws itself anew when the model changes. With closeable false the bar loses its leading button
 * and the ways to go on without an account appear below the form.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Button } from '../../../common/button/Button';
import { showErrorToast } from '../../../common/notice/toasts';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useLeaveHandler } from '../../../shell/pages/usePage';
import { services } from '../../../shell/services';
import { AccountApiService } from '../../AccountApi';
import { AccountStoreService } from '../../AccountStore';
import { CloudClientService } from '../../CloudClient';
import { noAccount, resetPassword, type signIn, signUp } from '../../pages';
import { AccountPasswordField } from '../AccountPasswordField';
import { isNotBlank } from '../checks';
import { EmailField } from '../EmailField';
import { FieldForm } from '../FieldForm';
import { Logo } from './Logo';
import { NoCloud } from './NoCloud';
import { SignInModel } from './SignInModel';
import styles from './SignInPage.module.css';

/** What the user was just doing fails as well, and its message would take the place of an earlier one. */
const AFTER_OTHERS_MS = 200;

export const SignInPage = observer(
  ({ closeable = true, invalidAccount = true }: PropertiesOf<typeof signIn>) => {
    const navigator = services.get(NavigatorService);
    const hasCloud = services.get(CloudClientService).config !== undefined;
    // The function form of useState makes the model for the first render only, so what was typed
    // survives later renders.
    const [model] = useState(
      () =>
        new SignInModel(
          services.get(AccountStoreService),
          services.get(AccountApiService),
          navigator,
        ),
    );
    // Answers with the current closeable, so a page opened with closeable false says no when it is
    // asked about leaving.
    useLeaveHandler(() => closeable);
    useEffect(() => {
      if (!invalidAccount || !hasCloud) return;
      const tell = () => showErrorToast(messages.signInInformationInvalid);
      const timer = setTimeout(tell, AFTER_OTHERS_MS);
      // A page that goes away within the 200 ms takes its pending message along, so the toast
      // can't appear over another page.
      return () => clearTimeout(timer);
    }, [invalidAccount, hasCloud]);

    // Hands the address typed so far to the reset page and waits for that page's result. A blank
    // or absent result leaves the field as it was.
    async function changeForgotten(): Promise<void> {
      const account = await navigator.open(resetPassword, {
        account: model.account,
      });
      if (isNotBlank(account)) model.setAccount(account);
    }

    // Has to stay below the hooks: React expects the same hooks in the same order at every render,
    // so a return further up would break that once hasCloud changed.
    if (!hasCloud) return <NoCloud onContinue={() => model.continueAsGuest()} />;
    return (
      <PageFrame
        {...(!closeable && { leading: null })}
        actions={
          <Button kind="plain" isCompact onPress={() => navigator.open(signUp)}>
            {messages.createAnAccount}
          </Button>
        }
      >
        <div className={styles.content}>
          <Logo />
          <FieldForm className={styles.form} onSubmit={() => model.signIn()}>
            <EmailField
              autoComplete="username"
              value={model.account}
              error={model.accountError}
              onChange={(account) => model.setAccount(account)}
            />
            <AccountPasswordField
              label={messages.password}
              isLabelInside
              autoComplete="current-password"
              value={model.password}
              error={model.passwordError}
              onChange={(password) => model.setPassword(password)}
            />
            <Button kind="plain" isCompact className={styles.forgot} onPress={changeForgotten}>
              {messages.forgetPassword}
            </Button>
            <Button type="submit">{messages.signIn}</Button>
          </FieldForm>
          {!closeable && (
            <div className={styles.guest}>
              <Button kind="secondary" onPress={() => model.continueAsGuest()}>
                {messages.signInWithoutAccount}
              </Button>
              <Button kind="plain" isCompact onPress={() => navigator.open(noAccount)}>
                {messages.whatAnAccountAdds}
              </Button>
            </div>
          )}
        </div>
      </PageFrame>
    );
  },
);
