/*
 * Draws a track, a ring and a check mark for the styles to animate; `pathLength` lets dashes count
 * in 100 and 1, whatever the real lengths.
 */
import styles from './RefreshMark.module.css';

/** Follows its surroundings: --pulled from 0 to 1, then [data-status]. */
export function RefreshMark() {
  return (
    <svg viewBox="0 0 36 36" className={styles.mark} aria-hidden="true">
      <circle className={styles.track} cx="18" cy="18" r="14" />
      <circle className={styles.ring} cx="18" cy="18" r="14" pathLength="100" />
      <path className={styles.check} d="M12 18.5l4.2 4.2 8-8.6" pathLength="1" />
    </svg>
  );
}
