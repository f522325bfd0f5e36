/*
 * Wraps a list that is refreshed by a pull or by a button, both of which end in `refresh`.
 * `trackPull` reports the distance, which goes straight into style properties, while `status`
 * changes only at the turning points and so renders seldom. A refresh goes on to 'completed' for a
 * moment and then to 'idle'; one that fails skips 'completed'.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { logError } from '../../base/log';
import { pause } from '../../base/waiting';
import { messages } from '../../l10n/firstMessages';
import { Button } from '../button/Button';
import { showErrorToast } from '../notice/toasts';
import { HiddenText } from '../text/HiddenText';
import styles from './RefreshList.module.css';
import { RefreshMark } from './RefreshMark';
import { trackPull } from './trackPull';

type RefreshStatus = 'idle' | 'pulling' | 'refreshing' | 'completed';

export interface RefreshListProps {
  /**
   * Its promise has to settle, or the list stays 'refreshing' and takes no further refresh. A
   * rejection is logged and shown as a toast.
   */
  onRefresh: () => Promise<void>;
  /**
   * Takes away the button as well as the pull.
   */
  pullDisabled?: boolean;
  /** What scrolls; the scrolling element itself is further up. */
  children: ReactNode;
}

/** A pull this long, in pixels, starts the refresh when it is let go. */
const TRIGGER_PIXELS = 80;
const COMPLETED_MS = 800;

/** Lets the user pull a list down to bring it up to date. */
export function RefreshList({ onRefresh, pullDisabled = false, children }: RefreshListProps) {
  const list = useRef<HTMLDivElement>(null);
  const [status, setStatus] = useState<RefreshStatus>('idle');

  async function refresh() {
    // The button and a pull can both come while a refresh is running or its success still shows;
    // they are dropped, not queued.
    if (status === 'refreshing' || status === 'completed') return;
    setStatus('refreshing');
    try {
      await onRefresh();
      setStatus('completed');
      await pause(COMPLETED_MS);
    } catch (error) {
      logError('RefreshList', error);
      showErrorToast(messages.didNotWork);
    }
    setStatus('idle');
  }

  // An effect event sees the latest `status`, though the effect below subscribes once and not on
  // each render.
  const onPull = useEffectEvent((distance: number) => {
    if (status === 'refreshing' || status === 'completed') return;
    if (status === 'idle') setStatus('pulling');
    // Set past React: it follows the finger.
    list.current?.style.setProperty('--pull', `${distance}px`);
    list.current?.style.setProperty('--pulled', String(Math.min(1, distance / TRIGGER_PIXELS)));
  });
  const onRelease = useEffectEvent((distance: number) => {
    // Removed whatever the status is, so that no pull leaves the content displaced.
    list.current?.style.removeProperty('--pull');
    list.current?.style.removeProperty('--pulled');
    // The distance is already slowed, so 80 takes the finger about 139 pixels: 6 to begin and 80 /
    // 0.6 after that. A pull that is broken off reports 0 and refreshes nothing.
    if (distance >= TRIGGER_PIXELS) refresh();
    else if (status === 'pulling') setStatus('idle');
  });

  useEffect(() => {
    if (pullDisabled || !list.current) return;
    // Returns what stops the tracking, which React calls before it subscribes anew and when the
    // list goes.
    return trackPull(list.current, {
      onPull: (distance) => onPull(distance),
      onRelease: (distance) => onRelease(distance),
    });
  }, [pullDisabled]);

  return (
    <div
      ref={list}
      className={styles.list}
      data-status={status === 'idle' ? undefined : status}
      aria-busy={status === 'refreshing'}
    >
      {!pullDisabled && (
        <Button isCompact className={styles.button} onPress={refresh}>
          {messages.refresh}
        </Button>
      )}
      <div className={styles.header}>
        <RefreshMark />
      </div>
      <div className={styles.content}>{children}</div>
      <HiddenText isStatus>{status === 'refreshing' && messages.refreshing}</HiddenText>
    </div>
  );
}
