import styles from './ResultMark.module.css';

/** A check mark that draws itself once, when it appears. Its size is in pixels. */
export function ResultMark({ size = 72 }: { size?: number }) {
  return (
    <svg aria-hidden role="presentation" viewBox="0 0 48 48" width={size} className={styles.mark}>
      <circle cx={24} cy={24} r={21} pathLength={1} />
      <path d="M15 25l6.5 6.5L34 18.5" pathLength={1} />
    </svg>
  );
}
