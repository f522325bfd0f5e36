import type { CSSProperties } from 'react';
import { ProgressBar } from 'react-aria-components';
import styles from './LinearProgress.module.css';

export interface LinearProgressProps {
  /** What is under way. */
  label: string;
  /** 0 to 1; without it the bar only tells that something runs. */
  value?: number;
  className?: string;
}

export function LinearProgress({ label, value, className }: LinearProgressProps) {
  const isRunning = value === undefined;
  return (
    <ProgressBar
      aria-label={label}
      {...(isRunning ? { isIndeterminate: true } : { value: value * 100 })}
      className={className ? `${styles.bar} ${className}` : (styles.bar ?? '')}
    >
      <div
        className={isRunning ? `${styles.fill} ${styles.running}` : styles.fill}
        style={{ '--done': value } as CSSProperties}
      />
    </ProgressBar>
  );
}
