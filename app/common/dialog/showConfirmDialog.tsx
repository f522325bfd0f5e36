import type { ReactNode } from 'react';
import { messages } from '../../l10n/lightMessages';
import { Button } from '../button/Button';
import { CountdownConfirmButton } from '../button/CountdownConfirmButton';
import { ModalTitle } from '../overlay/ModalTitle';
import { type Asked, openModal, useShownModal } from '../overlay/openModal';
import styles from './ConfirmDialog.module.css';
import { DialogBox } from './DialogBox';

export interface ConfirmDialogOptions {
  title?: ReactNode;
  content?: ReactNode;
  confirmText?: ReactNode;
  cancelText?: ReactNode;
  /** "danger" for what can't be undone. */
  confirmColor?: 'accent' | 'danger';
  /** Time in milliseconds before the confirm button can be pressed. */
  confirmDelay?: number;
  /** Only the confirm button: for what the user must know and can't refuse. */
  singleButton?: boolean;
  /** Whether a tap outside, Escape and the phone's way back close it without an answer. */
  dismissible?: boolean;
}

/**
 * The app's one yes-or-no question: true when confirmed, false when refused, undefined when
 * dismissed. Go on only when it is true.
 */
export function showConfirmDialog(options: ConfirmDialogOptions): Asked<boolean> {
  return openModal<boolean>((close) => <ConfirmDialog {...options} close={close} />, {
    isDismissible: options.dismissible ?? false,
  });
}

function ConfirmDialog({
  title,
  content,
  confirmText,
  cancelText,
  confirmColor = 'accent',
  confirmDelay = 0,
  singleButton = false,
  close,
}: ConfirmDialogOptions & { close: (confirmed: boolean) => void }) {
  const { modal } = useShownModal();
  const hasTitle = title !== undefined;
  const label = typeof content === 'string' ? content : messages.note;
  return (
    <DialogBox role="alertdialog" {...(!hasTitle && { label })}>
      <div className={styles.body}>
        {hasTitle && <ModalTitle className={styles.title}>{title}</ModalTitle>}
        {content !== undefined && (
          // Without a title, this text names the dialog, and screen readers would read it twice.
          <div id={hasTitle ? modal.textId : undefined} className={styles.content}>
            {content}
          </div>
        )}
        <div className={styles.buttons}>
          {!singleButton && (
            <Button kind="secondary" onPress={() => close(false)}>
              {cancelText ?? messages.cancel}
            </Button>
          )}
          <CountdownConfirmButton
            kind={confirmColor === 'danger' && !singleButton ? 'danger' : 'primary'}
            delay={confirmDelay}
            onPress={() => close(true)}
          >
            {confirmText ?? messages.ok}
          </CountdownConfirmButton>
        </div>
      </div>
    </DialogBox>
  );
}
