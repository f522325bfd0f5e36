/*
 * Draws a box with four ports and a line of light rising from each. Halo, line, socket and small
 * lamp of a port share one place in the glow, so they belong together by color.
 */
import styles from './drawing.module.css';
import type { Glow } from './glow';

/**
 * Places 0, 1/3, 2/3 and 1 stand at x 30, 50, 70 and 90.
 */
const ports = [0, 1, 2, 3].map((index) => ({ place: index / 3, x: 30 + index * 20 }));

/** A network node with a light line from each port. */
export function Node({ glow }: { glow: Glow }) {
  // The lines reach down to 54 and the box starts at 49, so the box must come later to cover their
  // ends.
  return (
    <>
      <g className={styles.glow}>
        {ports.map(({ place, x }) => (
          <rect key={place} x={x - 7} y={8} width={14} height={44} rx={7} fill={glow.at(place)} />
        ))}
      </g>
      {ports.map(({ place, x }) => (
        <rect
          key={place}
          x={x - 2.5}
          y={8}
          width={5}
          height={46}
          rx={2.5}
          fill={glow.coreAt(place)}
        />
      ))}
      <rect x={10} y={49} width={100} height={32} rx={8} className={styles.body} />
      <rect x={10.5} y={49.5} width={99} height={31} rx={7.5} className={styles.edge} />
      {ports.map(({ place, x }) => (
        <g key={place}>
          <rect x={x - 6} y={58} width={12} height={10} rx={2.5} className={styles.inlay} />
          <circle cx={x} cy={74} r={1.6} fill={glow.at(place)} />
        </g>
      ))}
    </>
  );
}
