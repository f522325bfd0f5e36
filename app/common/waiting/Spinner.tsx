import type { CSSProperties } from 'react';
import styles from './Spinner.module.css';

export interface SpinnerProps {
  size?: number;
  className?: string | undefined;
}

/** A turning ring in the color of the text around it; what it waits for is said beside it. */
export function Spinner({ size = 24, className }: SpinnerProps) {
  return (
    <svg
      viewBox="0 0 24 24"
      aria-hidden="true"
      className={className ? `${styles.spinner} ${className}` : styles.spinner}
      style={{ '--size': `${size}px` } as CSSProperties}
    >
      <circle className={styles.track} cx="12" cy="12" r="9.5" />
      <circle className={styles.arc} cx="12" cy="12" r="9.5" />
    </svg>
  );
}
