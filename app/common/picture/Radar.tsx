import type { ReactNode } from 'react';
import styles from './Radar.module.css';

export interface RadarProps {
  /** In pixels. */
  size?: number;
  /** The search is over: the picture stands still. */
  isOver?: boolean;
  /** What is looked for, or what looks: an icon or a product. */
  children?: ReactNode;
}

/** Rings that spread while the app looks for something. */
export function Radar({ size = 220, isOver = false, children }: RadarProps) {
  return (
    <div className={styles.radar} style={{ width: size, height: size }}>
      {!isOver && (
        <>
          <span className={styles.ring} />
          <span className={styles.ring} />
          <span className={styles.ring} />
        </>
      )}
      <div className={styles.middle}>{children}</div>
    </div>
  );
}
