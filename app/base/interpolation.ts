/** Shapes the course of an animation: 0 to 1 in, 0 to 1 out. */
export type Curve = (fraction: number) => number;

export function clamp(value: number, lowest: number, highest: number): number {
  return Math.min(Math.max(value, lowest), highest);
}

/** Begins anew after each `length`, also below 0. */
export const wrap = (value: number, length: number) => ((value % length) + length) % length;

export function lerp(start: number, end: number, fraction: number): number {
  return start + (end - start) * fraction;
}

/** Where a value lies between two different bounds, from 0 to 1; the first may be the larger. */
export function inverseLerpClamped(
  value: number,
  start: number,
  end: number,
  curve?: Curve,
): number {
  const fraction = clamp((value - start) / (end - start), 0, 1);
  return curve ? curve(fraction) : fraction;
}

/** The curve that `cubic-bezier(x1, y1, x2, y2)` names in CSS, for what a canvas animates. */
export function cubicCurve(x1: number, y1: number, x2: number, y2: number): Curve {
  const at = (first: number, second: number, t: number) =>
    3 * first * t * (1 - t) ** 2 + 3 * second * t ** 2 * (1 - t) + t ** 3;
  return (fraction) => {
    if (fraction <= 0) return 0;
    if (fraction >= 1) return 1;
    let low = 0;
    let high = 1;
    // x grows with t, so halving finds it; 20 rounds are finer than any screen.
    for (let round = 0; round < 20; round++) {
      const middle = (low + high) / 2;
      if (at(x1, x2, middle) < fraction) low = middle;
      else high = middle;
    }
    return at(y1, y2, (low + high) / 2);
  };
}
