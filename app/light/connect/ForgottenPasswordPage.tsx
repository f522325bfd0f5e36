/*
 * Gets people past a password they don't know, in one of two ways that depend on the model. A
 * model that belongs to a set goes through RestartProofPage, whose code is carried on to the page
 * for a new password. Other models wait here for a code from the controller, which takes the
 * password away at once. Just this second way closes the page with true, which is what the opener
 * waits for; the first ends at home.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { logWarn } from '../../base/log';
import { TimeoutException } from '../../base/waiting';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { IconPatch } from '../../common/icon/IconPatch';
import { LockedIcon } from '../../common/icon/icons';
import { showSuccessToast } from '../../common/notice/toasts';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { Spinner } from '../../common/waiting/Spinner';
import { belongsToSet } from '../../device/catalogue/DeviceModel';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import { forgottenPassword, newDevicePassword } from '../pages';
import { LightRadar } from '../search/LightRadar';
import { changePassword } from './changePassword';
import styles from './ForgottenPasswordPage.module.css';
import { RestartProofPage } from './RestartProofPage';

/**
 * Passed on as the time for which the code is valid: 180 s are three minutes.
 */
const BUTTON_SECONDS = 180;

/** Somebody who stands beside a controller may use it without its password. */
export const ForgottenPasswordPage = ({ controller }: PropertiesOf<typeof forgottenPassword>) =>
  belongsToSet(controller.device.model) ? (
    <RestartProofPage
      controller={controller}
      title={messages.forgetPassword}
      action={messages.resetPassword}
      picture={<IconPatch icon={LockedIcon} />}
      onProven={(code) => replacePassword(controller, code)}
    />
  ) : (
    <ButtonPage controller={controller} />
  );

/** The old password counts until there is a new one, which everybody then has to enter. */
async function replacePassword(controller: DeviceController, code: string): Promise<void> {
  const navigator = services.get(NavigatorService);
  // The code is handed on unused, since it is spent together with the new password. Whatever that
  // page gives back, the way leads home.
  await navigator.open(newDevicePassword, { controller, code });
  navigator.popToHome();
}

const ButtonPage = observer(({ controller }: { controller: DeviceController }) => {
  const page = usePage(forgottenPassword);
  // Waiting starts as the page opens, without a press on anything in it. Leaving aborts the
  // signal, and both outcomes look at it first, so a page that is gone neither closes again nor
  // shows a toast or a dialog.
  useEffect(() => {
    const leaving = new AbortController();
    const { signal } = leaving;
    takeAway(controller, signal).then(
      () => {
        if (signal.aborted) return;
        page.close(true);
        showSuccessToast(messages.resetPasswordSuccessfully);
      },
      async (error: unknown) => {
        if (signal.aborted) return;
        logWarn('ForgottenPasswordPage', error);
        const isLate = error instanceof TimeoutException;
        await showConfirmDialog({
          title: messages.resetPassword,
          content: isLate ? messages.passwordResetTimedOut : messages.failedToResetPassword,
          singleButton: true,
        });
        // Closing without a value tells the opener that the password is still there.
        page.close();
      },
    );
    return () => leaving.abort();
  }, [controller, page]);

  return (
    <PageFrame title={messages.forgetPassword}>
      <Centerpiece
        picture={<LightRadar size={220} model={controller.device.model} />}
        role="status"
        hint={messages.pressAndHoldPowerButtonToResetPassword}
      >
        <p className={styles.waiting}>
          <Spinner size={16} />
          {messages.waitForDevicePasswordReset}
        </p>
      </Centerpiece>
    </PageFrame>
  );
});

/**
 * Leaving stops the wait for the code but not what follows: once the code is here, the reset runs
 * to its end without the signal. `resetAuth` gets no new password, and `changePassword` gets
 * undefined for it, so the controller is left without one.
 */
async function takeAway(controller: DeviceController, signal: AbortSignal): Promise<void> {
  const { operations } = controller;
  const code = await operations.getVerificationCode({ validSeconds: BUTTON_SECONDS, signal });
  await changePassword(controller, undefined, (device) => device.resetAuth({ code }));
}
