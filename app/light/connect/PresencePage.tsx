/*
 * Waits for proof that somebody stands beside the controller, and shows them what to do meanwhile.
 * The work is done by `whenBeside`, which starts when the page opens and gets `onProven` for the
 * code. If it wants a restart, it calls back with a number of seconds, and the page switches to
 * the restart texts with a countdown. A failure is told in a dialog, after which `onFailed` or
 * closing the page follows; success leaves the next step to `onProven`.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { twoDigits } from '../../base/digits';
import { logWarn } from '../../base/log';
import { TimeoutException } from '../../base/waiting';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { Countdown } from '../../common/waiting/Countdown';
import { Spinner } from '../../common/waiting/Spinner';
import { searchForDevices } from '../../device/discovery/searchForDevices';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { LightRadar } from '../search/LightRadar';
import styles from './PresencePage.module.css';
import { whenBeside } from './whenBeside';

export interface PresencePageProps {
  controller: DeviceController;
  title: string;
  /** What to do, if the hint says something else. */
  instruction?: string;
  hint: string;
  /** What people are told meanwhile. */
  waitingText?: string;
  /** Gets the code that the controller takes from them. */
  onProven: (code: string) => Promise<void>;
  /**
   * `isLate` is true when the time ran out and false for any other failure.
   */
  failureText: (isLate: boolean) => string;
  /** After people have read that; the page closes unless told otherwise. */
  onFailed?: () => void;
}

/**
 * 125 seconds give 2 and 5, each written by `twoDigits`. Minutes aren't carried into hours.
 */
const clockText = (seconds: number) =>
  [Math.floor(seconds / 60), seconds % 60].map(twoDigits).join(':');

/** For what only somebody may do who stands beside the controller. */
export const PresencePage = observer(function PresencePage({
  controller,
  title,
  instruction,
  hint,
  waitingText,
  onProven,
  failureText,
  onFailed,
}: PresencePageProps) {
  const page = usePage();
  // It stands still until a restart is wanted, so no clock shows before that.
  const countdown = useModel((lifetime) => new Countdown(lifetime));
  const [isToRestart, setToRestart] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it waits once, from when the page opens
  useEffect(() => {
    const leaving = new AbortController();
    const { signal } = leaving;
    whenBeside(controller, onProven, {
      onRestartWanted: (seconds) => {
        countdown.start(seconds);
        setToRestart(true);
      },
      search: searchForDevices,
      signal,
    }).catch(async (error: unknown) => {
      // Leaving aborts the wait, and people who left on purpose shouldn't get a dialog about it.
      if (signal.aborted) return;
      logWarn('PresencePage', error);
      await showConfirmDialog({
        title: failureText(error instanceof TimeoutException),
        singleButton: true,
      });
      // A given `onFailed` replaces the closing, so it has to see to where people go next.
      if (onFailed) onFailed();
      else page.close();
    });
    return () => leaving.abort();
  }, [controller, page]);

  // With an instruction of its own, the hint says something that still holds and stays in front.
  // Without one, the hint was itself what to do before the restart, so it gives way.
  const restartHint = `${instruction ? `${hint} ` : ''}${messages.restartDeviceHint}`;
  return (
    <PageFrame title={title}>
      <Centerpiece
        picture={<LightRadar size={isToRestart ? 132 : 220} model={controller.device.model} />}
        role="status"
        title={isToRestart ? messages.restartDevice : instruction}
        hint={isToRestart ? restartHint : hint}
      >
        {waitingText && !isToRestart && (
          <p className={styles.waiting}>
            <Spinner size={16} />
            {waitingText}
          </p>
        )}
        {countdown.isRunning && (
          <p role="timer" aria-live="off" className={styles.countdown}>
            {clockText(countdown.secondsLeft)}
          </p>
        )}
      </Centerpiece>
    </PageFrame>
  );
});
