import { when } from 'mobx';
import type { ReactNode } from 'react';
import { Banner, type NoticeKind } from './Banner';
import { getNotificationHelper, type OverlayHandle } from './NotificationOverlay';
import styles from './Toast.module.css';

const BANNER_KEY = 'NotificationHelper';
const BANNER_MS = 2500;
/** A long text stays as long as it takes to read. */
const READING_MS_PER_LETTER = 60;

/**
 * A banner at the top of the screen; a newer one takes its place. It leaves early when what it says is no longer so:
 * `isSo` is observable.
 */
function showKindToast(text: string, kind: NoticeKind, isSo = () => true): OverlayHandle {
  const banner = getNotificationHelper().show({
    key: BANNER_KEY,
    displayDuration: Math.max(BANNER_MS, text.length * READING_MS_PER_LETTER),
    animationDuration: 400,
    content: (handle) => (
      <Banner text={text} kind={kind} onClose={() => handle.dismiss({ animate: false })} />
    ),
  });
  const stopWaiting = when(
    () => !isSo(),
    () => banner.dismiss(),
  );
  void banner.dismissed.then(stopWaiting);
  return banner;
}

export const showSuccessToast = (text: string) => showKindToast(text, 'success');
export const showInfoToast = (text: string, isSo?: () => boolean) =>
  showKindToast(text, 'info', isSo);
export const showWarningToast = (text: string, isSo?: () => boolean) =>
  showKindToast(text, 'warning', isSo);
export const showErrorToast = (text: string) => showKindToast(text, 'error');

export interface ToastOptions {
  position?: 'top' | 'center' | 'bottom';
  /** Milliseconds. */
  duration?: number;
}

/** A short word over the page that asks for nothing. */
export function showToast(
  text: ReactNode,
  { position = 'center', duration = 2000 }: ToastOptions = {},
): OverlayHandle {
  return getNotificationHelper().show({
    displayDuration: duration,
    content: () => (
      <div role="status" className={`${styles.toast} ${styles[position]} ${styles.untouchable}`}>
        {text}
      </div>
    ),
  });
}

/** Names what the light does from now on, which the user sees at the same time. */
export const showBriefToast = (text: string) =>
  showToast(text, { position: 'bottom', duration: 1000 });
