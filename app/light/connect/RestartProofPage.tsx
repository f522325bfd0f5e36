/*
 * Leads a user through proving that they can switch a controller off and on. The RestartProof
 * holds the state, and the page follows it: without a code it offers the action, with one it
 * counts down, and once the restart is noticed the button finds the controller again and hands the
 * code to `onProven`. When the time runs out, the only way on is back to the home page.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { twoDigits } from '../../base/digits';
import { Button } from '../../common/button/Button';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { withBusy } from '../../common/waiting/withBusy';
import { belongsToSet } from '../../device/catalogue/DeviceModel';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { useModel } from '../../shell/pages/useModel';
import { services } from '../../shell/services';
import { reachByRadio } from './overRadio';
import { RestartProof, VALID_SECONDS } from './RestartProof';
import styles from './RestartProofPage.module.css';

export interface RestartProofPageProps {
  controller: DeviceController;
  /** Of the page. */
  title: string;
  /** What is to be done: it names the button, too. */
  action: string;
  picture: ReactNode;
  /** What comes of it. */
  hint?: string;
  /** Gets the code by which the controller knows somebody who stands beside it. */
  onProven: (code: string) => Promise<void>;
}

/**
 * The minutes aren't split into hours: 125 seconds give 2 and 5, and 3600 would give 60 and 0.
 */
const clockText = (seconds: number) =>
  [Math.floor(seconds / 60), seconds % 60].map(twoDigits).join(':');

/** For what only somebody may do who can switch the controller off and on again. */
export const RestartProofPage = observer(
  ({ controller, title, action, picture, hint, onProven }: RestartProofPageProps) => {
    const proof = useModel((lifetime) => new RestartProof(controller, reachByRadio, lifetime));
    const { code, countdown, isExpired, hasRestarted } = proof;

    // The button drops the result of this call. The page moves on only when `proof.code` is set,
    // which the observer notices.
    const ask = () =>
      withBusy(({ signal }) => proof.ask(signal), {
        // Lamps of a car have none: they answer at once.
        ...(!belongsToSet(controller.device.model) && { text: messages.holdPowerButton }),
        canGiveUp: true,
      });

    // Takes the code as an argument because the button that calls it exists only while there is
    // one, so no check for undefined is needed here.
    async function goOn(proven: string): Promise<void> {
      const { done } = await withBusy(({ signal }) => proof.findAgain(signal), {
        text: messages.connecting,
        canGiveUp: true,
      });
      // The code is passed on only after the controller has been found again; without `done`,
      // `onProven` isn't called.
      if (done) await onProven(proven);
    }

    function giveUp(): void {
      // Not awaited, so the user is taken home at once, however long the controller takes to let
      // go.
      void controller.disconnect();
      services.get(NavigatorService).popToHome();
    }

    const steps = {
      title: isExpired ? messages.timeoutExitAndTryAgain : messages.restartDevice,
      hint: isExpired ? undefined : messages.restartDeviceHint,
    };
    // The footer tests for the code first and the expiry second, so a proof that has run out can't
    // be used even if the controller has restarted. Until there is a code, the clock stands at the
    // full VALID_SECONDS.
    return (
      <PageFrame
        title={title}
        footer={
          code === undefined ? (
            <Button onPress={() => void ask()}>{action}</Button>
          ) : isExpired ? (
            <Button onPress={giveUp}>{messages.backToHomePage}</Button>
          ) : (
            <Button isDisabled={!hasRestarted} onPress={() => void goOn(code)}>
              {messages.deviceAlreadyRestarted}
            </Button>
          )
        }
      >
        <Centerpiece
          picture={picture}
          role="status"
          title={code === undefined ? action : steps.title}
          hint={code === undefined ? hint : steps.hint}
        >
          {code === undefined && <p>{messages.verifyDevicePossessionByRestart(action)}</p>}
          <p role="timer" aria-live="off" className={styles.countdown}>
            {clockText(code === undefined ? VALID_SECONDS : countdown.secondsLeft)}
          </p>
        </Centerpiece>
      </PageFrame>
    );
  },
);
