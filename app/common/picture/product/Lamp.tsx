/*
 * Draws a lamp whose shade is filled with a gradient of the light's core colors. Two halos lie
 * behind it, one around the shade and one at the foot.
 */
import { useId } from 'react';
import styles from './drawing.module.css';
import type { Glow } from './glow';
import { Ramp } from './Ramp';

/** A lamp with a glowing shade, for desks and scenes. */
export function Lamp({ glow }: { glow: Glow }) {
  // Ties the shade's fill to the gradient of this very lamp when several are on the page.
  const id = useId();
  return (
    <>
      <defs>
        <Ramp id={id} colorAt={glow.coreAt} />
      </defs>
      <g className={styles.glow}>
        <ellipse cx={60} cy={32} rx={38} ry={28} fill={glow.at(0.3)} />
        <ellipse cx={60} cy={74} rx={26} ry={8} fill={glow.at(1)} />
      </g>
      <rect x={56} y={46} width={8} height={32} className={styles.stem} />
      <ellipse cx={60} cy={80} rx={18} ry={5.5} className={styles.foot} />
      <path
        d="M28 46c0-22 14-36 32-36s32 14 32 36c0 3-2 5-5 5H33c-3 0-5-2-5-5z"
        fill={`url(#${id})`}
      />
      <path d="M38 34c3-9 9-14 17-16" className={styles.shine} />
    </>
  );
}
