import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Button } from '../../common/button/Button';
import { LockedIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { PinField } from '../../common/text/PinField';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import styles from './DevicePasswordPage.module.css';
import { FORGOTTEN_PASSWORD_PATH } from './passwordPaths';

export interface DevicePasswordPageProps {
  controller: DeviceController;
  length: number;
  takesLetters: boolean;
  isRight: (entry: string) => boolean;
}

/** Closes with true once the password is known, or the controller has none any more. */
export const DevicePasswordPage = observer(
  ({ controller, length, takesLetters, isRight }: DevicePasswordPageProps) => {
    const page = usePage();
    const [entry, setEntry] = useState('');
    const [isWrong, setWrong] = useState(false);

    function check(complete: string): void {
      if (isRight(complete)) {
        page.close(true);
        return;
      }
      setWrong(true);
      setEntry('');
    }

    async function reset(): Promise<void> {
      const isReset = await services
        .get(NavigatorService)
        .push<boolean>(FORGOTTEN_PASSWORD_PATH, { controller });
      if (isReset) page.close(true);
    }

    return (
      <PageFrame title={messages.devicePassword}>
        <div className={styles.content}>
          <span className={styles.lock} aria-hidden="true">
            <LockedIcon />
          </span>
          <p className={styles.name}>{controller.device.name}</p>
          <p className={styles.hint}>{messages.devicePasswordHint}</p>
          <PinField
            label={messages.enterPassword}
            value={entry}
            onChange={(text) => {
              setEntry(text);
              setWrong(false);
            }}
            onComplete={check}
            length={length}
            takesLetters={takesLetters}
            isObscured
            autoFocus
            error={isWrong ? messages.passwordIncorrect : undefined}
          />
          <Button kind="plain" isCompact onPress={() => void reset()}>
            {messages.forgetPassword}
          </Button>
        </div>
      </PageFrame>
    );
  },
);
