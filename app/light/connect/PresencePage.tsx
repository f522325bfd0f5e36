import { useEffect, useState } from 'react';
import { logWarn } from '../../base/log';
import { TimeoutException } from '../../base/waiting';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { Spinner } from '../../common/waiting/Spinner';
import { searchForDevices } from '../../device/discovery/searchForDevices';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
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
  failureText: (isLate: boolean) => string;
  /** After people have read that; the page closes unless told otherwise. */
  onFailed?: () => void;
}

/** For what only somebody may do who stands beside the controller. */
export function PresencePage({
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
  const [isToRestart, setToRestart] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it waits once, from when the page opens
  useEffect(() => {
    const leaving = new AbortController();
    const { signal } = leaving;
    whenBeside(controller, onProven, {
      onRestartWanted: () => setToRestart(true),
      search: searchForDevices,
      signal,
    }).catch(async (error: unknown) => {
      if (signal.aborted) return;
      logWarn('PresencePage', error);
      await showConfirmDialog({
        title: failureText(error instanceof TimeoutException),
        singleButton: true,
      });
      if (onFailed) onFailed();
      else page.close();
    });
    return () => leaving.abort();
  }, [controller, page]);

  const restartHint = `${instruction ? `${hint} ` : ''}${messages.restartDeviceHint}`;
  return (
    <PageFrame title={title}>
      <Centerpiece
        picture={<LightRadar size={220} drawing={controller.family.picture} />}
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
      </Centerpiece>
    </PageFrame>
  );
}
