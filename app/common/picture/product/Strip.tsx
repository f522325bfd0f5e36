/*
 * Draws a ribbon that swings out of a controller, with diodes along it that take their colors from
 * `glow`. One curve, `pointAt`, yields both the ribbon's path and the diodes' places, so they
 * can't drift apart. The controller is painted last and hides the ribbon's beginning.
 */
import styles from './drawing.module.css';
import type { Glow } from './glow';

const DIODE_COUNT = 14;

/** The ribbon's course: it leaves the controller level and swings up and down once. */
function pointAt(t: number) {
  // One full swing while t goes from 0 to 1: a quarter of the way, y is 47 - 14.95, about 32.
  const turn = 2 * Math.PI;
  const reach = 23 * Math.min(t * 2.6, 1);
  const slope = -reach * Math.cos(t * turn) * turn;
  return {
    x: 32 + 82 * t,
    y: 47 - reach * Math.sin(t * turn),
    angle: (Math.atan2(slope, 82) * 180) / Math.PI,
  };
}

/**
 * 60 short straight lines stand in for the curve; the first point is "M32.0 47.0".
 */
const RIBBON = Array.from({ length: 61 }, (_, step) => pointAt(step / 60))
  .map(({ x, y }, step) => `${step ? 'L' : 'M'}${x.toFixed(1)} ${y.toFixed(1)}`)
  .join('');
const diodes = Array.from({ length: DIODE_COUNT }, (_, index) => {
  const place = index / (DIODE_COUNT - 1);
  // The first diode sits at t = 0.1, so x is 40.2, just past the controller's edge at 39.
  return { place, ...pointAt(0.1 + place * 0.88) };
});

/** A controller with a ribbon of diodes. */
export function Strip({ glow }: { glow: Glow }) {
  return (
    <>
      <g className={styles.glow}>
        {diodes.map(({ place, x, y }) => (
          <circle key={place} cx={x} cy={y} r={11} fill={glow.at(place)} />
        ))}
      </g>
      <path d={RIBBON} className={styles.ribbon} />
      {diodes.map(({ place, x, y, angle }) => (
        <rect
          key={place}
          x={-2.6}
          y={-3.1}
          width={5.2}
          height={6.2}
          rx={1.6}
          transform={`translate(${x} ${y}) rotate(${angle})`}
          fill={glow.coreAt(place)}
        />
      ))}
      <rect x={3} y={32} width={36} height={30} rx={8} className={styles.body} />
      <rect x={3.5} y={32.5} width={35} height={29} rx={7.5} className={styles.edge} />
      <circle cx={15} cy={47} r={5} className={styles.inlay} />
      <circle cx={15} cy={47} r={2.2} fill={glow.at(0)} />
      <path d="M26 41.5v11M31 41.5v11" className={styles.line} />
    </>
  );
}
