/*
 * Draws a panel of round pixels, each colored by its place on a diagonal through the glow. The
 * grid is worked out once, as only the colors differ between renders.
 */
import styles from './drawing.module.css';
import type { Glow } from './glow';

const COLUMNS = 11;
/**
 * Both counts must stay above 1, because the place divides by one less.
 */
const ROWS = 8;
const pixels = Array.from({ length: COLUMNS * ROWS }, (_, index) => {
  const column = index % COLUMNS;
  const row = Math.floor(index / COLUMNS);
  // A wave of color from corner to corner.
  const place = (column / (COLUMNS - 1) + row / (ROWS - 1)) / 2;
  // The last pixel, column 10 in row 7, gets place 1 and lies at 98.5, 68.9, just inside the body.
  return { index, place, x: 21.5 + column * 7.7, y: 15 + row * 7.7 };
});

/** A panel of pixels on a low foot. */
export function Matrix({ glow }: { glow: Glow }) {
  return (
    <>
      <g className={styles.glow}>
        <rect x={12} y={8} width={48} height={66} rx={14} fill={glow.at(0.25)} />
        <rect x={60} y={8} width={48} height={66} rx={14} fill={glow.at(0.75)} />
      </g>
      <path d="M42 80h36l4 6H38z" className={styles.foot} />
      <rect x={14} y={8} width={92} height={69} rx={9} className={styles.body} />
      <rect x={14.5} y={8.5} width={91} height={68} rx={8.5} className={styles.edge} />
      {pixels.map(({ index, place, x, y }) => (
        <circle key={index} cx={x} cy={y} r={2.5} fill={glow.coreAt(place)} />
      ))}
    </>
  );
}
