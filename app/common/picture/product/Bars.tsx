/*
 * Draws two equal bars in three layers: a wide halo, the dark body and a narrow core of light.
 * Both bars share two gradients, one for the halo and one for the core.
 */
import { useId } from 'react';
import styles from './drawing.module.css';
import type { Glow } from './glow';
import { Ramp } from './Ramp';

/** Two bars of light that stand on a desk. */
export function Bars({ glow }: { glow: Glow }) {
  // Gradients are found by id across the whole page, so every picture needs its own.
  const id = useId();
  return (
    <>
      <defs>
        <Ramp id={`${id}-halo`} colorAt={glow.at} />
        <Ramp id={`${id}-core`} colorAt={glow.coreAt} />
      </defs>
      <g className={styles.glow}>
        {[40, 80].map((x) => (
          <rect key={x} x={x - 13} y={4} width={26} height={72} rx={13} fill={`url(#${id}-halo)`} />
        ))}
      </g>
      {[40, 80].map((x) => (
        <g key={x}>
          <ellipse cx={x} cy={81} rx={15} ry={4.5} className={styles.foot} />
          <rect x={x - 8} y={6} width={16} height={74} rx={8} className={styles.body} />
          <rect x={x - 4.5} y={10} width={9} height={62} rx={4.5} fill={`url(#${id}-core)`} />
        </g>
      ))}
    </>
  );
}
