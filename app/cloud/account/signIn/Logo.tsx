/*
 * Draws the app's mark as inline SVG in a heading with its name; screen readers get the name
 * alone.
 */
import styles from './Logo.module.css';

/**
 * The stroke finds its gradient by the id "ring", which counts for the whole document, so no other
 * element may use it. The arc's ends lie 30 apart at radius 24, which puts its centre near x 48,
 * around the lamp.
 */
export function Logo() {
  return (
    <h1 className={styles.logo}>
      <svg viewBox="0 0 96 96" aria-hidden="true">
        <defs>
          <linearGradient id="ring" x1="20" y1="14" x2="62" y2="84" gradientUnits="userSpaceOnUse">
            <stop offset="0" stopColor="#ff6bb3" />
            <stop offset="0.5" stopColor="#8f7bff" />
            <stop offset="1" stopColor="#2bc4ff" />
          </linearGradient>
        </defs>
        <rect className={styles.tile} width="96" height="96" rx="22" />
        <path className={styles.ring} d="M67 33 A24 24 0 1 0 67 63" stroke="url(#ring)" />
        <circle className={styles.lamp} cx="48" cy="48" r="7" />
      </svg>
      Corvalo
    </h1>
  );
}
