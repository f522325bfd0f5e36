import { useEffect } from 'react';
import { logWarn } from '../../base/log';
import { TimeoutException } from '../../base/waiting';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { Centerpiece } from '../../common/page/Centerpiece';
import { PageFrame } from '../../common/page/PageFrame';
import { Spinner } from '../../common/waiting/Spinner';
import type { DeviceController } from '../../device/session/DeviceController';
import { usePage } from '../../shell/pages/usePage';
import { LightRadar } from '../search/LightRadar';
import styles from './PressButtonPage.module.css';

const PATIENCE_SECONDS = 180;

export interface PressButtonPageProps {
  controller: DeviceController;
  title: string;
  /** What to do, if the hint doesn't say it. */
  instruction?: string;
  hint: string;
  /** What people are told meanwhile. */
  waitingText?: string;
  /** Gets the code that the controller gives when its button is pressed. */
  onPressed: (code: string) => Promise<void>;
  failureText: (isLate: boolean) => string;
}

/** For what only somebody may do who stands beside the controller. */
export function PressButtonPage({
  controller,
  title,
  instruction,
  hint,
  waitingText,
  onPressed,
  failureText,
}: PressButtonPageProps) {
  const page = usePage();
  // biome-ignore lint/correctness/useExhaustiveDependencies: it waits once, from when the page opens
  useEffect(() => {
    const leaving = new AbortController();
    const { signal } = leaving;
    controller.operations
      .getVerificationCode({ validSeconds: PATIENCE_SECONDS, signal })
      .then(onPressed)
      .catch(async (error: unknown) => {
        if (signal.aborted) return;
        logWarn('PressButtonPage', error);
        await showConfirmDialog({
          title: failureText(error instanceof TimeoutException),
          singleButton: true,
        });
        page.close();
      });
    return () => leaving.abort();
  }, [controller, page]);

  return (
    <PageFrame title={title}>
      <Centerpiece
        picture={<LightRadar size={220} drawing={controller.family.picture} />}
        title={instruction}
        hint={hint}
      >
        {waitingText && (
          <p role="status" className={styles.waiting}>
            <Spinner size={16} />
            {waitingText}
          </p>
        )}
      </Centerpiece>
    </PageFrame>
  );
}
