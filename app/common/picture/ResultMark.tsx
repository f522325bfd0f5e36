import styles from './ResultMark.module.css';

export interface ResultMarkProps {
  hasFailed?: boolean;
  /** In pixels. */
  size?: number;
}

/** A check mark or a cross that draws itself once, when it appears. */
export function ResultMark({ hasFailed = false, size = 72 }: ResultMarkProps) {
  return (
    <svg
      aria-hidden
      role="presentation"
      viewBox="0 0 48 48"
      width={size}
      className={hasFailed ? `${styles.mark} ${styles.failed}` : styles.mark}
    >
      <circle cx={24} cy={24} r={21} pathLength={1} />
      <path d={hasFailed ? 'M17 17L31 31M31 17L17 31' : 'M15 25l6.5 6.5L34 18.5'} pathLength={1} />
    </svg>
  );
}
