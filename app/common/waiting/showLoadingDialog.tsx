import { messages } from '../../l10n/messages';
import { ModalFrame } from '../overlay/ModalFrame';
import { openModal } from '../overlay/openModal';
import { Spinner } from './Spinner';
import styles from './WaitingBox.module.css';

export interface LoadingDialog {
  close(): void;
}

/**
 * Holds everything back until its caller closes it, whatever page is on top by then. Where the
 * work is one promise, `withBusy` closes it by itself.
 */
export function showLoadingDialog(text?: string): LoadingDialog {
  const { close } = openModal(
    () => (
      <ModalFrame
        label={text ?? messages.loading}
        scrimClassName={styles.scrim}
        boxClassName={styles.box}
      >
        <div className={styles.content}>
          <Spinner size={36} />
          {text !== undefined && <p>{text}</p>}
        </div>
      </ModalFrame>
    ),
    { isDismissible: false },
  );
  return { close: () => close() };
}
