import type { CSSProperties, ReactNode } from 'react';
import { type Argb, cssColor } from '../../base/color';
import styles from './Radar.module.css';

export interface RadarProps {
  /** In pixels. */
  size?: number;
  color?: Argb;
  /** The search is over: the picture stands still. */
  isOver?: boolean;
  /** What is looked for, or what looks: an icon or a product. */
  children?: ReactNode;
}

/** Rings that spread while the app looks for something. */
export function Radar({ size = 220, color = 0xff299afe, isOver = false, children }: RadarProps) {
  const look = { width: size, height: size, '--color': cssColor(color) } as CSSProperties;
  return (
    <div className={styles.radar} style={look}>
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
