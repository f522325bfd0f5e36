/*
 * Draws a body with a ring of 24 small circles around an inlay, and six more inlays below. The
 * ring's places are worked out once, when the module loads; a render asks `glow` for the fills and
 * nothing else. SVG paints in order, so the wide glow has to come first to lie behind the body.
 */
import styles from './drawing.module.css';
import type { Glow } from './glow';

const SEGMENT_COUNT = 24;
const segments = Array.from({ length: SEGMENT_COUNT }, (_, index) => {
  // Starts at the top and goes clockwise: index 0 lies at 60, 19 and index 6 at 74, 33.
  const angle = (index / SEGMENT_COUNT) * 2 * Math.PI;
  // The colors go round and come back, so that the ring has no seam.
  const place = 1 - Math.abs((2 * index) / SEGMENT_COUNT - 1);
  return { index, place, x: 60 + 14 * Math.sin(angle), y: 33 - 14 * Math.cos(angle) };
});

/** A remote control with a ring of colors. */
export function Remote({ glow }: { glow: Glow }) {
  return (
    <>
      <g className={styles.glow}>
        <circle cx={60} cy={33} r={22} fill={glow.at(0.5)} />
      </g>
      <rect x={37} y={5} width={46} height={80} rx={16} className={styles.body} />
      <rect x={37.5} y={5.5} width={45} height={79} rx={15.5} className={styles.edge} />
      {segments.map(({ index, place, x, y }) => (
        <circle key={index} cx={x} cy={y} r={2.6} fill={glow.at(place)} />
      ))}
      <circle cx={60} cy={33} r={8} className={styles.inlay} />
      {[50, 60, 70].map((x) => (
        <g key={x}>
          <circle cx={x} cy={60} r={3} className={styles.inlay} />
          <circle cx={x} cy={71} r={3} className={styles.inlay} />
        </g>
      ))}
    </>
  );
}
