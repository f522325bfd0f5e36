/*
 * Takes a new password in two rounds and sends it to the controller when both agree. What the
 * opener passes decides how it is sent: a code resets a forgotten password, a current password
 * allows a change, and with neither the first password is set up. The page closes with the new
 * password if that worked and with undefined otherwise, so openers can tell what counts now. After
 * a reset attempt the controller is disconnected.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Button } from '../../common/button/Button';
import { IconPatch } from '../../common/icon/IconPatch';
import { PasswordIcon } from '../../common/icon/icons';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { PinField } from '../../common/text/PinField';
import { withBusy } from '../../common/waiting/withBusy';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import { messages } from '../../l10n/messages';
import type { PropertiesOf } from '../../shell/pages/page';
import { useLeaveHandler, usePage } from '../../shell/pages/usePage';
import { newDevicePassword } from '../pages';
import { shownName } from '../shownName';
import { changePassword } from './changePassword';

const PASSWORD_LENGTH = 4;

/** Asks for a new password twice, since nobody sees what they type. */
export const NewPasswordPage = observer(
  ({ controller, current, code, maySkip = false }: PropertiesOf<typeof newDevicePassword>) => {
    const page = usePage(newDevicePassword);
    // Undefined during the first round; during the second it holds what has to be repeated.
    const [first, setFirst] = useState<string>();
    const [entry, setEntry] = useState('');
    const [differs, setDiffers] = useState(false);
    const isChange = current !== undefined;
    const isReset = code !== undefined;
    useLeaveHandler(() => {
      // A user who has forgotten the old password, and gives no new one, still doesn't know it.
      if (isReset) void controller.disconnect();
      // "Skip" says what it does.
      return !maySkip;
    });

    async function take(complete: string): Promise<void> {
      // The same field serves both rounds, so it has to be empty before the next one.
      setEntry('');
      if (first === undefined) {
        setFirst(complete);
        return;
      }
      // Whether or not the two agree, the next entry starts a first round. With 1234 and then
      // 1243, the error shows and the question is again the first one. The comparisons below still
      // see the old value, since setting state doesn't change the constant of this render.
      setFirst(undefined);
      setDiffers(first !== complete);
      if (first !== complete) return;
      // Where skipping is allowed, success isn't announced here. A failure is told in each case,
      // and the page closes after it too.
      const { done } = await withBusy(
        () => changePassword(controller, complete, change(complete)),
        {
          failure: texts.failure,
          ...(!maySkip && { success: texts.success }),
        },
      );
      if (isReset) void controller.disconnect();
      page.close(done ? complete : undefined);
    }

    // A code goes first, even if a current password was passed as well. `take` may use this
    // function although it is declared further down, as it runs after the render is through.
    const change = (complete: string) => (device: DeviceOperations) => {
      if (isReset) return device.resetAuth({ code }, complete);
      return isChange
        ? device.resetAuth({ password: current }, complete)
        : device.setupAuth(complete);
    };

    const texts = textsFor({ isChange, isReset });
    const question =
      first === undefined ? messages.enterNewPassword : messages.enterNewPasswordAgain;
    return (
      <PageFrame
        title={texts.title}
        {...(maySkip && { leading: null })}
        actions={
          maySkip && (
            <Button isCompact kind="plain" onPress={() => page.close()}>
              {messages.skip}
            </Button>
          )
        }
      >
        <Centerpiece
          picture={<IconPatch icon={PasswordIcon} />}
          title={shownName(controller.device)}
          hint={messages.newDevicePasswordHint}
          isAtTop
        >
          <p role="status">{question}</p>
          <PinField
            label={question}
            value={entry}
            onChange={(text) => {
              // Typing again takes the mismatch message away; emptying the field in `take` doesn't
              // come through here, so the message stays until then.
              setEntry(text);
              setDiffers(false);
            }}
            onComplete={(complete) => void take(complete)}
            length={PASSWORD_LENGTH}
            isObscured
            autoFocus
            error={differs ? messages.passwordsDoNotMatch : undefined}
          />
        </Centerpiece>
      </PageFrame>
    );
  },
);

/**
 * Asks in the same order as `change`, reset before change before setup, so that the texts fit the
 * operation that is sent.
 */
function textsFor({ isChange, isReset }: { isChange: boolean; isReset: boolean }) {
  if (isReset) {
    return {
      title: messages.resetPassword,
      success: messages.resetPasswordSuccessfully,
      failure: messages.failedToResetPassword,
    };
  }
  return isChange
    ? {
        title: messages.changeDevicePassword,
        success: messages.changePasswordSuccess,
        failure: messages.changePasswordFailed,
      }
    : {
        title: messages.setupPassword,
        success: messages.setupPasswordSuccessfully,
        failure: messages.failedToSetupPassword,
      };
}
