import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef } from 'react';
import { ModalFrame } from '../overlay/ModalFrame';
import { type Asked, openModal, useShownModal } from '../overlay/openModal';
import { useSwipeAway } from '../overlay/useSwipeAway';
import styles from './BottomSheet.module.css';
import { SheetGrip } from './SheetGrip';

export interface SheetOptions {
  /** Names the sheet for those who hear it; not needed when its content has a `SheetTitle`. */
  label?: string;
  /** Whether a tap outside, a pull downwards, Escape and the phone's way back close it. */
  dismissible?: boolean;
  /** The page above it stays as bright as it is: what is changed in the sheet is seen there. */
  isClear?: boolean;
}

type SheetContent<Result> = (close: (result?: Result) => void) => ReactNode;

/** A sheet that rises from the bottom edge, within the thumb's reach. */
export function showRoundedBottomSheet<Result = void>(
  content: SheetContent<Result>,
  { label, dismissible = true, isClear = false }: SheetOptions = {},
): Asked<Result> {
  return openModal<Result>(
    (close) => (
      <BottomSheet label={label} isClear={isClear}>
        {content(close)}
      </BottomSheet>
    ),
    { isDismissible: dismissible },
  );
}

/** A card that floats above the bottom edge and above the keyboard: for a short question. */
export function showFloatingSheet<Result = void>(
  content: SheetContent<Result>,
  { label, dismissible = true }: SheetOptions = {},
): Asked<Result> {
  return openModal<Result>(
    (close) => (
      <ModalFrame label={label} scrimClassName={styles.floating} boxClassName={styles.card}>
        {content(close)}
      </ModalFrame>
    ),
    { isDismissible: dismissible },
  );
}

interface BottomSheetProps {
  label: string | undefined;
  isClear: boolean;
  children: ReactNode;
}

const BottomSheet = observer(({ label, isClear, children }: BottomSheetProps) => {
  const { modal } = useShownModal();
  const sheet = useRef<HTMLDivElement>(null);
  const grip = useSwipeAway({
    target: sheet,
    direction: 'down',
    isDisabled: !modal.isDismissible,
    onAway: modal.dismiss,
  });
  return (
    <ModalFrame
      label={label}
      boxRef={sheet}
      scrimClassName={isClear ? `${styles.scrim} ${styles.clear}` : styles.scrim}
      boxClassName={styles.sheet}
    >
      <SheetGrip value={grip}>
        <div
          className={styles.grip}
          data-fixed={modal.isDismissible ? undefined : true}
          {...grip}
        />
        <div className={styles.content}>{children}</div>
      </SheetGrip>
    </ModalFrame>
  );
});
