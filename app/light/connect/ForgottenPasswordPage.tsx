import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { logWarn } from '../../base/log';
import { TimeoutException } from '../../base/waiting';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { showSuccessToast } from '../../common/notice/toasts';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { Spinner } from '../../common/waiting/Spinner';
import { messages } from '../../l10n/messages';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { forgottenPassword } from '../pages';
import { LightRadar } from '../search/LightRadar';
import { changePassword } from './changePassword';
import styles from './ForgottenPasswordPage.module.css';

const PATIENCE_SECONDS = 180;

/** Whoever can press the button of a controller may take its password away. */
export const ForgottenPasswordPage = observer(
  ({ controller }: PropertiesOf<typeof forgottenPassword>) => {
    const page = usePage(forgottenPassword);

    useEffect(() => {
      const leaving = new AbortController();
      const { signal } = leaving;
      async function reset(): Promise<void> {
        const { operations } = controller;
        const code = await operations.getVerificationCode({
          validSeconds: PATIENCE_SECONDS,
          signal,
        });
        await changePassword(controller, undefined, (device) => device.resetAuth({ code }));
        page.close(true);
        showSuccessToast(messages.resetPasswordSuccessfully);
      }
      reset().catch(async (error: unknown) => {
        if (signal.aborted) return;
        logWarn('ForgottenPassword', error);
        const isLate = error instanceof TimeoutException;
        await showConfirmDialog({
          title: isLate ? messages.passwordResetTimedOut : messages.failedToResetPassword,
          singleButton: true,
        });
        page.close();
      });
      return () => leaving.abort();
    }, [controller, page]);

    return (
      <PageFrame title={messages.resetPassword}>
        <Centerpiece
          picture={<LightRadar size={220} drawing={controller.family.picture} />}
          hint={messages.pressAndHoldPowerButtonToResetPassword}
        >
          <p role="status" className={styles.waiting}>
            <Spinner size={16} />
            {messages.waitForDevicePasswordReset}
          </p>
        </Centerpiece>
      </PageFrame>
    );
  },
);
