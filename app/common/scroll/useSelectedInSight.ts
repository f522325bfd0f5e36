import { type RefObject, useEffect, useRef } from 'react';

/** So much of what stands beside it shows that there is more. */
const BESIDE = 44;

/**
 * Gives the ref for a row that scrolls sideways when it is too long: what is selected in it is in sight, and nothing
 * else moves.
 */
export function useSelectedInSight<Row extends Element>(selected: unknown): RefObject<Row | null> {
  const element = useRef<Row>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: looked up in the row when another one is selected
  useEffect(() => {
    const row = element.current;
    const item = row?.querySelector('[aria-current], [aria-pressed="true"], [data-selected]');
    if (!row || !item) return;
    const [around, { left, right }] = [row.getBoundingClientRect(), item.getBoundingClientRect()];
    const before = Math.max(around.left + BESIDE - left, 0);
    const after = Math.max(right + BESIDE - around.right, 0);
    row.scrollLeft += after - before;
  }, [selected]);
  return element;
}
