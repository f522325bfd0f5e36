import { observer } from 'mobx-react-lite';
import { type ReactNode, type Ref, type RefObject, useEffect, useMemo, useRef } from 'react';
import { Dialog, Modal, ModalOverlay } from 'react-aria-components';
import { keepFocus, useLastFocus } from '../../shell/pages/keepFocus';
import { DOUBLE_TAP_MS } from '../button/dropSecondTaps';
import styles from './ModalBox.module.css';
import { overlayElement } from './OverlayArea';
import { useShownModal } from './openModal';

/** A little more than what moves out takes. */
const LONGEST_WAY_OUT_MS = 500;

export interface ModalBoxProps {
  /** Names the dialog when it has no `ModalTitle`. */
  label?: string | undefined;
  /** An alert interrupts to say something; a dialog is for doing something. */
  role?: 'dialog' | 'alertdialog';
  /** Places the box on the scrim. */
  scrimClassName?: string | undefined;
  /** The box that moves in and out: it gets [data-entering] and [data-exiting]. */
  boxClassName?: string | undefined;
  boxRef?: Ref<HTMLDivElement>;
  children: ReactNode;
}

/** What a `ModalFrame` shows. */
export const ModalBox = observer(
  ({ label, role = 'dialog', scrimClassName, boxClassName, boxRef, children }: ModalBoxProps) => {
    const { modal, remove } = useShownModal();
    // The box stays hidden until a phone's keyboard has come up.
    const seenSince = useRef(Number.POSITIVE_INFINITY);
    const { isOpen } = modal;
    // React Aria removes a box once it has moved out. The browser may never tell that: if the box wasn't seen yet, or
    // if the transition is given up, as in Safari when a page of the other scheme opens. The box would stay and take
    // every tap.
    useEffect(() => {
      if (isOpen) return undefined;
      const isSeen = seenSince.current < Number.POSITIVE_INFINITY;
      const end = setTimeout(remove, isSeen ? LONGEST_WAY_OUT_MS : 0);
      return () => clearTimeout(end);
    }, [isOpen, remove]);
    const content = useRef<HTMLElement>(null);
    const look = useMemo(() => (isOpen ? {} : presentLook()), [isOpen]);
    return (
      <ModalOverlay
        {...look}
        isOpen={isOpen}
        onEnter={() => {
          seenSince.current = performance.now();
        }}
        // The second of two quick taps on the button that opens the box isn't meant to close it.
        shouldCloseOnInteractOutside={() => performance.now() - seenSince.current > DOUBLE_TAP_MS}
        onOpenChange={modal.dismiss}
        isDismissable={modal.isDismissible}
        isKeyboardDismissDisabled={!modal.isDismissible}
        className={`${styles.scrim} ${scrimClassName ?? ''}`}
      >
        <Modal
          className={`${styles.box} ${boxClassName ?? ''}`}
          {...(boxRef !== undefined && { ref: boxRef })}
        >
          <Dialog
            ref={content}
            role={role}
            className={styles.content ?? ''}
            {...(label === undefined
              ? { 'aria-labelledby': modal.titleId }
              : { 'aria-label': label })}
            {...(role === 'alertdialog' && { 'aria-describedby': modal.textId })}
          >
            {children}
          </Dialog>
        </Modal>
        <KeptFocus content={content} isOpen={isOpen} />
        <Departure />
      </ModalOverlay>
    );
  },
);

/** A dialog keeps its colors while it leaves: with those of a dark page that comes next, it would flash. */
function presentLook() {
  const frame = overlayElement().closest<HTMLElement>('[data-scheme]');
  return { 'data-scheme': frame?.dataset.scheme, 'data-theme': frame?.dataset.theme };
}

/**
 * React Aria gives the focus back to what has opened a dialog. That is gone where one question was asked by
 * another: then nobody heard Escape any more.
 */
function KeptFocus({
  content,
  isOpen,
}: {
  content: RefObject<HTMLElement | null>;
  isOpen: boolean;
}) {
  const last = useLastFocus(content);
  useEffect(() => (isOpen ? keepFocus(() => last.current) : undefined), [isOpen, last]);
  return null;
}

/** Lives as long as the overlay is on the screen, its way out included. */
function Departure() {
  const { modal, remove } = useShownModal();
  useEffect(
    () => () => {
      if (!modal.isOpen) remove();
    },
    [modal, remove],
  );
  return null;
}
