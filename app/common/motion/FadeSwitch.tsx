import type { CSSProperties, ReactNode } from 'react';
import styles from './FadeSwitch.module.css';

export interface FadeSwitchProps {
  showFirst: boolean;
  first: ReactNode;
  second: ReactNode;
  /** Milliseconds. */
  duration?: number;
  className?: string;
}

/** Shows one of two things in the same place and fades from one to the other. */
export function FadeSwitch({
  showFirst,
  first,
  second,
  duration = 220,
  className,
}: FadeSwitchProps) {
  const side = (isShown: boolean) => (isShown ? styles.side : `${styles.side} ${styles.hidden}`);
  return (
    <div
      className={className ? `${styles.switch} ${className}` : styles.switch}
      style={{ '--fade': `${duration}ms` } as CSSProperties}
    >
      <div className={side(showFirst)}>{first}</div>
      <div className={side(!showFirst)}>{second}</div>
    </div>
  );
}
