/*
 * Draws a progress bar whose share done reaches the stylesheet as `--done`. Without a value it
 * gets the running style instead.
 */
import type { CSSProperties } from 'react';
import styles from './LinearProgress.module.css';

export interface LinearProgressProps {
  /** What is under way. */
  label: string;
  /** 0 to 1; without it the bar only tells that something runs. */
  value?: number;
  className?: string;
}

export function LinearProgress({ label, value, className }: LinearProgressProps) {
  // Compared with undefined, since 0 is a known value. While unknown, `aria-valuenow` is left out;
  // 0.6 is announced as 60.
  const isRunning = value === undefined;
  return (
    <div
      role="progressbar"
      aria-label={label}
      {...(!isRunning && { 'aria-valuenow': Math.round(value * 100) })}
      className={className ? `${styles.bar} ${className}` : (styles.bar ?? '')}
    >
      <div
        className={isRunning ? `${styles.fill} ${styles.running}` : styles.fill}
        style={{ '--done': value } as CSSProperties}
      />
    </div>
  );
}
