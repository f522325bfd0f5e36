/*
 * Draws a car above seven spots of light, each sampling the glow at its own place along the floor.
 * The halos and the bright line beneath the car use the same spots, so their colors match.
 */
import styles from './drawing.module.css';
import type { Glow } from './glow';

/**
 * The places run from 0 to 1 and x from 18 to 102; the fourth spot is at 0.5 and 60. Pieces 14.4
 * wide stand 14 apart, so they overlap slightly and leave no gap.
 */
const spots = [0, 1, 2, 3, 4, 5, 6].map((index) => ({ place: index / 6, x: 18 + index * 14 }));

/** A car whose floor throws light on the road. */
export function Car({ glow }: { glow: Glow }) {
  return (
    <>
      <g className={styles.glow}>
        {spots.map(({ place, x }) => (
          <ellipse key={place} cx={x} cy={72} rx={13} ry={7} fill={glow.at(place)} />
        ))}
      </g>
      {spots.map(({ place, x }) => (
        <rect key={place} x={x - 7.2} y={66} width={14.4} height={3.4} fill={glow.coreAt(place)} />
      ))}
      <path
        d="M7 62c0-8 3-12 11-14l14-3 13-12c4-4 9-5 15-5h12c7 0 12 2 17 7l10 10 9 2c5 1 7 5 7 10v5c0 3-2 5-5 5H12c-3 0-5-2-5-5z"
        className={styles.body}
      />
      <path
        d="M40 44l10-8c3-3 6-4 10-4h4v12z M69 32h4c5 0 8 1 12 5l7 7H69z"
        className={styles.glass}
      />
      <path d="M108 52h6v5h-7z" fill={glow.isOn ? 'var(--product-lamp)' : glow.at(0)} />
      <path d="M8 54h6l-2 5H7z" className={styles.tail} />
      {[31, 91].map((x) => (
        <g key={x}>
          <circle cx={x} cy={66} r={10} className={styles.tire} />
          <circle cx={x} cy={66} r={5.5} className={styles.rim} />
        </g>
      ))}
    </>
  );
}
