import type { ReactNode } from 'react';
import { ModalFrame } from '../overlay/ModalFrame';
import styles from './WaitingBox.module.css';

export interface WaitingBoxProps {
  /** What is waited for. */
  label: string;
  children: ReactNode;
}

/** What `openModal` shows while the user can do nothing else. Quick work is done before it shows. */
export function WaitingBox({ label, children }: WaitingBoxProps) {
  return (
    <ModalFrame label={label} scrimClassName={styles.scrim} boxClassName={styles.box}>
      <div className={styles.content}>{children}</div>
    </ModalFrame>
  );
}
