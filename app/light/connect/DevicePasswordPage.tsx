/*
 * Lets somebody type a controller's password and closes with 'known' once it is right. The typed
 * text, the mistake and the pause after wrong guesses live in a PasswordEntry, which the page
 * observes, so it renders anew as the seconds run down. People who can't give the password go
 * through the page for forgotten ones instead, and this page then closes with 'takenAway'.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { IconPatch } from '../../common/icon/IconPatch';
import { LockedIcon } from '../../common/icon/icons';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { PinField } from '../../common/text/PinField';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { services } from '../../shell/services';
import { devicePassword, forgottenPassword, newDevicePassword } from '../pages';
import { PasswordEntry } from './PasswordEntry';

/** Asks for a controller's password. People who have forgotten it get on from here, too. */
export const DevicePasswordPage = observer(
  ({ controller, length, takesLetters, isRight }: PropertiesOf<typeof devicePassword>) => {
    const page = usePage(devicePassword);
    const entry = useModel((lifetime) => new PasswordEntry(controller, isRight, lifetime));
    const { secondsLeft } = entry.pause;
    const mistake = entry.isWrong ? messages.passwordIncorrect : undefined;

    async function reset(): Promise<void> {
      const navigator = services.get(NavigatorService);
      // Without a true result the password still counts, so this page stays open for another try.
      if (!(await navigator.open(forgottenPassword, { controller }))) return;
      // The old password is gone by now, so a new one may be skipped. The result isn't looked at:
      // chosen or skipped, the page closes the same way.
      await navigator.open(newDevicePassword, { controller, maySkip: true });
      page.close('takenAway');
    }

    return (
      <PageFrame title={messages.verifyPassword}>
        <Centerpiece
          picture={<IconPatch icon={LockedIcon} />}
          title={controller.device.name}
          hint={messages.devicePasswordHint}
          isAtTop
        >
          <PinField
            // After a pause it is ready to type again, as when the page opened.
            key={secondsLeft > 0 ? 'pause' : 'entry'}
            label={messages.enterPassword}
            value={entry.text}
            onChange={(text) => entry.enter(text)}
            onComplete={() => {
              // `check` also gives false while a pause runs. After a mistake it has emptied the
              // text itself, so there is nothing to do here but stay.
              if (entry.check()) page.close('known');
            }}
            length={length}
            takesLetters={takesLetters}
            isObscured
            autoFocus
            error={mistake}
            isDisabled={secondsLeft > 0}
          />
          {/* Told once a second, it would let nobody hear anything else. */}
          {secondsLeft > 0 && <p role="timer">{messages.tryAgainIn(secondsLeft)}</p>}
          <Button kind="plain" isCompact onPress={() => void reset()}>
            {messages.forgetPassword}
          </Button>
        </Centerpiece>
      </PageFrame>
    );
  },
);
