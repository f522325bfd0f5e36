import type { Anchor } from './paintColumns';

/** Where the columns grow from, and where they move. */
export interface Pattern {
  anchor: Anchor;
  side: 'left' | 'right' | undefined;
}

const anchors: readonly Anchor[] = ['bottom', 'top', 'center'];
const sides: readonly Pattern['side'][] = ['right', undefined, 'left'];

/** By their numbers, from 1. */
export const patterns: readonly Pattern[] = anchors.flatMap((anchor) =>
  sides.map((side) => ({ anchor, side })),
);

export const patternOf = (number: number): Pattern =>
  patterns[number - 1] ?? { anchor: 'center', side: undefined };
