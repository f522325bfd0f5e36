import { type ReactNode, useMemo } from 'react';
import type { Argb } from '../../base/color';
import { CanvasView } from '../canvas/CanvasView';
import { ripple } from '../painter/ripple';
import styles from './Radar.module.css';

export interface RadarProps {
  /** In pixels. */
  size?: number;
  color?: Argb;
  /** What is looked for, or what looks: an icon or a product. */
  children?: ReactNode;
}

/** Rings that spread while the app looks for something. */
export function Radar({ size = 220, color = 0xff299afe, children }: RadarProps) {
  const paint = useMemo(() => ripple(color), [color]);
  return (
    <div className={styles.radar} style={{ width: size, height: size }}>
      <CanvasView paint={paint} isAnimated className={styles.rings} />
      <div className={styles.middle}>{children}</div>
    </div>
  );
}
