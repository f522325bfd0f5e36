import { observer } from 'mobx-react-lite';
import { showSuccessToast } from '../../common/notice/toasts';
import { messages } from '../../l10n/messages';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { forgottenPassword } from '../pages';
import { changePassword } from './changePassword';
import { PresencePage } from './PresencePage';

/** Whoever can press the button of a controller may take its password away. */
export const ForgottenPasswordPage = observer(
  ({ controller }: PropertiesOf<typeof forgottenPassword>) => {
    const page = usePage(forgottenPassword);
    return (
      <PresencePage
        controller={controller}
        title={messages.resetPassword}
        hint={messages.pressAndHoldPowerButtonToResetPassword}
        waitingText={messages.waitForDevicePasswordReset}
        onProven={async (code) => {
          await changePassword(controller, undefined, (device) => device.resetAuth({ code }));
          page.close(true);
          showSuccessToast(messages.resetPasswordSuccessfully);
        }}
        failureText={(isLate) =>
          isLate ? messages.passwordResetTimedOut : messages.failedToResetPassword
        }
      />
    );
  },
);
