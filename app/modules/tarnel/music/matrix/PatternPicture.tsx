/*
 * Draws a small square picture of five bars for one pattern, with an arrow over them when the
 * pattern has a side. The anchor picks the function that turns a bar's height into its upper edge.
 */
import type { Pattern } from './patterns';

const SIZE = 44;
/**
 * Also the React keys of the bars, so no two may be equal.
 */
const heights = [10, 20, 30, 16, 24];
const PITCH = 8;
/**
 * Five columns of 8 take 40 of 44. Half of what is left, plus 1 for the gap of 2 between bars,
 * puts the first at 3 and the end of the last at 41.
 */
const FIRST = (SIZE - heights.length * PITCH) / 2 + 1;

const tops: Readonly<Record<Pattern['anchor'], (height: number) => number>> = {
  // SVG counts y downwards: a bar of 30 starts at 8 to end at 38.
  bottom: (height) => 38 - height,
  top: () => 6,
  center: (height) => 22 - height / 2,
};

/** Some columns, and an arrow where they move. */
export const PatternPicture = ({ pattern: { anchor, side } }: { pattern: Pattern }) => (
  <svg viewBox={`0 0 ${SIZE} ${SIZE}`} aria-hidden role="presentation" fill="currentcolor">
    {heights.map((height, column) => (
      <rect
        key={height}
        x={FIRST + column * PITCH}
        y={tops[anchor](height)}
        width={PITCH - 2}
        height={height}
        rx="2"
        opacity={side ? 0.35 : 0.7}
      />
    ))}
    {side && (
      <path
        d="M12 22h18m-6-6 6 6-6 6"
        fill="none"
        stroke="currentcolor"
        strokeWidth="3"
        strokeLinecap="round"
        strokeLinejoin="round"
        transform={side === 'left' ? `matrix(-1 0 0 1 ${SIZE} 0)` : undefined}
      />
    )}
  </svg>
);
