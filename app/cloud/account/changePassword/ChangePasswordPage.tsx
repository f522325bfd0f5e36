/*
 * Shows a form for the current password and for the new one, typed twice. Text and errors live in
 * one model: the fields hand each change to it and draw what it holds. Submitting the form starts
 * the change, while the plain button under the first field takes the way by e-mailed code. A
 * refusal by the cloud has its own place above the confirm button, since it can't be put down to
 * one field.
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
import { AccountStoreService } from '../../AccountStore';
import { AccountPasswordField } from '../AccountPasswordField';
import { withSignsTogether } from '../checks';
import { FieldForm } from '../FieldForm';
import { SentCode } from '../SentCode';
import { ChangePasswordModel } from './ChangePasswordModel';
import styles from './ChangePasswordPage.module.css';

/**
 * Being an observer, it renders again when a model value that it read has changed; without that,
 * typed text and errors would not appear.
 */
export const ChangePasswordPage = observer(() => {
  const page = usePage();
  // The function form makes a model for the first render only. A new one on each render would lose
  // the typed text and the memory of an unanswered try.
  const [model] = useState(
    () =>
      new ChangePasswordModel(
        services.get(AccountApiService),
        services.get(AccountStoreService),
        services.get(NavigatorService),
        page,
        new SentCode(services.get(PlatformService).keyStore, 'changePassword'),
      ),
  );
  // The object stays the same for the model's life; its fields are read in the markup below, where
  // observer tracks them.
  const { newPassword } = model;
  return (
    <PageFrame
      title={messages.changePassword}
      explanation={withSignsTogether(messages.passwordAllowedCharacters)}
    >
      <FieldForm className={styles.fields} onSubmit={() => model.changePassword()}>
        <AccountPasswordField
          label={messages.currentPassword}
          autoComplete="current-password"
          value={model.oldPassword}
          error={model.oldPasswordError}
          onChange={(password) => model.setOldPassword(password)}
        />
        <Button
          kind="plain"
          isCompact
          className={styles.forgot}
          onPress={() => model.changeByCode()}
        >
          {messages.forgetPassword}
        </Button>
        <AccountPasswordField
          label={messages.newPassword}
          autoComplete="new-password"
          value={newPassword.password}
          error={newPassword.missing}
          onChange={(password) => newPassword.setPassword(password)}
        />
        <AccountPasswordField
          label={messages.enterNewPasswordAgain}
          autoComplete="new-password"
          value={newPassword.repeated}
          error={newPassword.error}
          onChange={(repeated) => newPassword.setRepeated(repeated)}
        />
        {model.refusal && (
          <p role="alert" className={styles.refusal}>
            {model.refusal}
          </p>
        )}
        <Button type="submit" className={styles.confirm}>
          {messages.confirm}
        </Button>
      </FieldForm>
    </PageFrame>
  );
});
