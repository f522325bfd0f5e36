import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Button } from '../../common/button/Button';
import { IconPatch } from '../../common/icon/IconPatch';
import { PasswordIcon } from '../../common/icon/icons';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { PinField } from '../../common/text/PinField';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { newDevicePassword } from '../pages';
import { shownName } from '../shownName';
import { changePassword } from './changePassword';

const PASSWORD_LENGTH = 4;

/** Asks for a new password twice, since nobody sees what they type. */
export const NewPasswordPage = observer(
  ({ controller, current, maySkip = false }: PropertiesOf<typeof newDevicePassword>) => {
    const page = usePage(newDevicePassword);
    const [first, setFirst] = useState<string>();
    const [entry, setEntry] = useState('');
    const [differs, setDiffers] = useState(false);
    const isChange = current !== undefined;

    async function take(complete: string): Promise<void> {
      setEntry('');
      if (first === undefined) {
        setFirst(complete);
        return;
      }
      setFirst(undefined);
      setDiffers(first !== complete);
      if (first !== complete) return;
      const { done } = await withBusy(
        () =>
          changePassword(controller, complete, (device) =>
            isChange
              ? device.resetAuth({ password: current }, complete)
              : device.setupAuth(complete),
          ),
        {
          failure: isChange ? messages.changePasswordFailed : messages.failedToSetupPassword,
          success: isChange ? messages.changePasswordSuccess : messages.setupPasswordSuccessfully,
        },
      );
      if (done) page.close(complete);
    }

    const question =
      first === undefined ? messages.enterNewPassword : messages.enterNewPasswordAgain;
    return (
      <PageFrame
        title={isChange ? messages.changeDevicePassword : messages.setupPassword}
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
