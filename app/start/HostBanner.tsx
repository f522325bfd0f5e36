import { Unplug } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { messages } from '../l10n/firstMessages';
import styles from './HostBanner.module.css';

/** Says that the app has lost its host, and lets go by itself: the pages stay usable above it. */
export const HostBanner = observer(() => (
  <div className={styles.banner} role="status">
    <div className={styles.content}>
      <Unplug className={styles.icon} aria-hidden="true" />
      <p className={styles.text}>
        <strong>{messages.hostLost}</strong>
        {messages.hostLostHint}
      </p>
    </div>
  </div>
));
