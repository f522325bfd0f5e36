/*
 * Draws five lamps along a curved wire as an SVG. The mood picks a row of five states, matched by
 * index with the fixed places, and each state serves as the lamp's class name.
 */
import { type CSSProperties, useId } from 'react';
import { Blur } from '../../common/picture/Blur';
import styles from './StrandPicture.module.css';

/**
 * These names are looked up in the style sheet, so renaming one means renaming its class as well.
 */
type Lamp = 'on' | 'off' | 'flickering' | 'gone' | 'passing';

/** What is the matter: hardly any light, a lamp that is missing, or light that has moved on. */
const moods = {
  dark: ['off', 'off', 'flickering', 'off', 'off'],
  missing: ['on', 'on', 'on', 'gone', 'on'],
  elsewhere: ['passing', 'passing', 'passing', 'passing', 'passing'],
} satisfies Record<string, readonly Lamp[]>;

/**
 * The lamps hang just below the wire: at x 120 its curve is at y 70, and the lamp at 77. Each x is
 * also the React key, so no two may be equal.
 */
const places = [
  { x: 34, y: 53, color: '#ff6b8b' },
  { x: 77, y: 71, color: '#ffb13d' },
  { x: 120, y: 77, color: '#3ddc97' },
  { x: 163, y: 71, color: '#35b8ff' },
  { x: 206, y: 53, color: '#a88bff' },
];

export interface StrandPictureProps {
  mood: keyof typeof moods;
}

/** A strand of lamps that shows at a glance how things stand. */
export function StrandPicture({ mood }: StrandPictureProps) {
  // Ids count for the whole document; a fixed one would clash when two pictures are shown at once.
  const blur = useId();
  return (
    <svg
      viewBox="0 0 240 140"
      className={styles.strand}
      style={{ '--blur': `url(#${blur})` } as CSSProperties}
      aria-hidden="true"
    >
      <Blur id={blur} radius={9} />
      <path d="M4 28 Q120 112 236 28" className={styles.wire} />
      {places.map(({ x, y, color }, index) => (
        <g
          key={x}
          transform={`translate(${x} ${y})`}
          style={{ color, animationDelay: `${index * 0.22}s` }}
          className={styles[moods[mood][index] ?? 'off']}
        >
          <circle r="28" cy="22" className={styles.glow} />
          <path d="M-6 8 H6 C13 16 15 34 0 40 C-15 34 -13 16 -6 8Z" className={styles.bulb} />
          <rect x="-5" y="-4" width="10" height="13" rx="2.5" className={styles.socket} />
        </g>
      ))}
    </svg>
  );
}
