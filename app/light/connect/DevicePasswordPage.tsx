import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Button } from '../../common/button/Button';
import { LockedIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { PinField } from '../../common/text/PinField';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import { devicePassword, forgottenPassword } from '../pages';
import styles from './DevicePasswordPage.module.css';

/** Asks for a controller's password, and leads on to those who have forgotten it. */
export const DevicePasswordPage = observer(
  ({ controller, length, takesLetters, isRight }: PropertiesOf<typeof devicePassword>) => {
    const page = usePage(devicePassword);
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
      const isReset = await services.get(NavigatorService).open(forgottenPassword, { controller });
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
