import { messages } from '../../l10n/firstMessages';
import { LinearProgress } from '../waiting/LinearProgress';
import { getNotificationHelper, type OverlayHandle } from './NotificationOverlay';
import styles from './showProgressOverlay.module.css';

/** A thin bar at the top edge while something slow runs; the page stays usable. Dismiss it yourself. */
export function showProgressOverlay(label: string = messages.loading): OverlayHandle {
  return getNotificationHelper().show({
    key: 'LinearProgressOverlay',
    displayDuration: 0,
    content: () => <LinearProgress label={label} className={styles.bar ?? ''} />,
  });
}
