import type { ReactNode } from 'react';
import { Backdrop } from '../picture/Backdrop';
import styles from './StageCover.module.css';

export interface StageCoverProps {
  isShown: boolean;
  /** The page's top bar, in reach meanwhile. */
  topBar?: ReactNode;
  children: ReactNode;
}

/** Covers a device's page while its controls would do nothing. */
export function StageCover({ isShown, topBar, children }: StageCoverProps) {
  return (
    <div
      className={styles.cover}
      data-scheme="dark"
      data-shown={isShown || undefined}
      inert={!isShown}
    >
      <Backdrop kind="stage" />
      {topBar}
      <div className={styles.middle}>{children}</div>
    </div>
  );
}
