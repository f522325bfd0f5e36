import type { CSSProperties } from 'react';
import { type Argb, cssColor } from '../../base/color';

/** The style of a `lit` card, from the first to the last of its colors; none while it is dark. */
export function cardWash(colors: readonly Argb[]): CSSProperties | undefined {
  const [first, last] = [colors[0], colors.at(-1)];
  if (first === undefined || last === undefined) return undefined;
  return { '--from': cssColor(first), '--to': cssColor(last) } as CSSProperties;
}
