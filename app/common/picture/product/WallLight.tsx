/*
 * Draws two beams, the upper in the color at 0 and the lower in the color at 1. The body covers
 * where they begin, and the paler lamps are painted over it, so the order matters.
 */
import styles from './drawing.module.css';
import type { Glow } from './glow';

/** A lamp on the wall that shines up and down. */
export function WallLight({ glow }: { glow: Glow }) {
  return (
    <>
      <g className={styles.glow}>
        <path d="M48 34 30 2h60L72 34z" fill={glow.at(0)} />
        <path d="M48 56 30 88h60L72 56z" fill={glow.at(1)} />
      </g>
      <rect x={44} y={22} width={32} height={46} rx={9} className={styles.body} />
      <rect x={44.5} y={22.5} width={31} height={45} rx={8.5} className={styles.edge} />
      <rect x={49} y={24} width={22} height={4} rx={2} fill={glow.coreAt(0)} />
      <rect x={49} y={62} width={22} height={4} rx={2} fill={glow.coreAt(1)} />
    </>
  );
}
