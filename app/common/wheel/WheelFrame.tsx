import type { CSSProperties, ReactNode } from 'react';
import styles from './WheelFrame.module.css';

export interface WheelFrameProps {
  children: ReactNode;
  rowHeight?: number;
}

/** Wheels side by side, with one band behind their middle rows. */
export function WheelFrame({ children, rowHeight = 48 }: WheelFrameProps) {
  return (
    <div className={styles.frame} style={{ '--row': `${rowHeight}px` } as CSSProperties}>
      {children}
    </div>
  );
}
