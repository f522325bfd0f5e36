import styles from './drawing.module.css';
import type { Glow } from './glow';

/** A plain controller with a ring of light: the stand-in for what has no drawing of its own. */
export function Controller({ glow }: { glow: Glow }) {
  return (
    <>
      <g className={styles.glow}>
        <circle cx={60} cy={45} r={36} fill={glow.at(0.5)} />
      </g>
      <rect x={26} y={11} width={68} height={68} rx={20} className={styles.body} />
      <rect x={26.5} y={11.5} width={67} height={67} rx={19.5} className={styles.edge} />
      <circle cx={60} cy={45} r={18} fill="none" strokeWidth={5} stroke={glow.coreAt(0.5)} />
    </>
  );
}
