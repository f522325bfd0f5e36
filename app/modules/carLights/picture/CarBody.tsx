/*
 * Draws a car from above as one SVG in the coordinates of CAR_FRAME, with the origin at the car's
 * centre and its front at negative y. Shapes are painted in order, so the tires come first and the
 * body covers their inner edge, while glass and seats lie on top. Paired parts are drawn for the
 * right side and mirrored; those that cross the middle, and the one steering wheel, are drawn
 * once.
 */
import { useId } from 'react';
import { CAR_FRAME } from '../../../light/picture/car/carFrame';
import styles from './CarBody.module.css';

const { width, length } = CAR_FRAME;
/**
 * Starts half a width and half a length before zero, which puts the origin in the middle, where
 * mirroring and turning leave the car in place.
 */
const standing = [-width / 2, -length / 2, width, length].join(' ');
/**
 * Width and length change places to match the turn by -90 degrees, which takes (x, y) to (y, -x):
 * the front at (0, -212) lands at (-212, 0), so a lying car points left.
 */
const lying = [-length / 2, -width / 2, length, width].join(' ');

/**
 * Joined with the cabin into one path and filled by the even-odd rule, so the cabin becomes a hole
 * in the paint. Both must stay closed paths for this.
 */
const outline =
  'M0-212C30-212 52-207 64-196 78-182 84-150 85-112L86 0 85 112C84 150 80 182 66 197 54 208 30 212 0 212-30 212-54 208-66 197-80 182-84 150-85 112L-86 0-85-112C-84-150-78-182-64-196-52-207-30-212 0-212Z';
/** What is seen through the windows and the open roof. */
const cabin =
  'M0-106C28-106 48-102 60-92 70-82 74-68 75-48L76 60C76 90 72 116 62 132 48 142 26 146 0 146-26 146-48 142-62 132-72 116-76 90-76 60L-75-48C-74-68-70-82-60-92-48-102-28-106 0-106Z';

/**
 * Used as the horizontal scale: a tire from x 76 to 89 is drawn there for 1, and from -89 to -76
 * for -1.
 */
const sides = [1, -1];

/** Everything of a car that doesn't shine. Its cabin lets through what shines below. */
export function CarBody({ isLying = false }: { isLying?: boolean }) {
  // Gradient ids count for the whole document, so each drawn car needs its own.
  const paint = useId();
  return (
    <svg viewBox={isLying ? lying : standing} className={styles.car} aria-hidden="true">
      <defs>
        <linearGradient id={paint} x1="0" x2="1" y1="0" y2="0">
          <stop offset="0" className={styles.edge} />
          <stop offset="0.2" className={styles.middle} />
          <stop offset="0.8" className={styles.middle} />
          <stop offset="1" className={styles.edge} />
        </linearGradient>
      </defs>
      <g transform={isLying ? 'rotate(-90)' : undefined}>
        {sides.map((side) => (
          <g key={side} transform={`scale(${side} 1)`} className={styles.tire}>
            <rect x="76" y="-160" width="13" height="54" rx="5" />
            <rect x="76" y="104" width="13" height="54" rx="5" />
            <path d="M80-66c8-4 16-3 20 2 2 4-2 8-8 8l-12-2z" />
          </g>
        ))}
        <path d={`${outline}${cabin}`} fillRule="evenodd" fill={`url(#${paint})`} />
        <path d={cabin} className={styles.floor} />
        <path d={outline} className={styles.line} />
        <path d={cabin} className={styles.line} />
        <path
          d="M0-106C28-106 48-102 60-92 66-87 69-80 71-74 50-81 26-84 0-84-26-84-50-81-71-74-69-80-66-87-60-92-48-102-28-106 0-106Z"
          className={styles.glass}
        />
        <path
          d="M-62 132C-48 142-26 146 0 146 26 146 48 142 62 132 66 126 69 119 71 112 50 121 26 125 0 125-26 125-50 121-71 112-69 119-66 126-62 132Z"
          className={styles.glass}
        />
        {sides.map((side) => (
          <g key={side} transform={`scale(${side} 1)`}>
            <g className={styles.seat}>
              <rect x="13" y="-26" width="42" height="44" rx="10" />
              <rect x="12" y="14" width="44" height="17" rx="8" />
              <rect x="23" y="30" width="22" height="8" rx="4" />
            </g>
            <path d="M52-198c12 2 20 12 23 30-10-8-20-16-23-30z" className={styles.headlight} />
            <path d="M76 172c-2 14-8 24-20 28 4-10 10-20 20-28z" className={styles.tailLight} />
            <path d="M76 38h10M75-58h11M74 104l11 2" className={styles.seam} />
            <path d="M34-200c8 22 12 54 14 94" className={styles.seam} />
          </g>
        ))}
        <g className={styles.seat}>
          <path d="M-56 62h112c4 0 7 3 7 7v22c0 5-3 8-8 8H-55c-5 0-8-3-8-8V69c0-4 3-7 7-7z" />
          <path d="M-58 96H58c4 0 6 3 5 7l-2 8c-1 4-4 6-8 6H-53c-4 0-7-2-8-6l-2-8c-1-4 1-7 5-7z" />
          <rect x="-7" y="-58" width="14" height="86" rx="6" />
        </g>
        <ellipse cx="-34" cy="-50" rx="17" ry="6" className={styles.wheel} />
      </g>
    </svg>
  );
}
