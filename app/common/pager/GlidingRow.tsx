import { type ReactNode, useCallback, useEffect, useLayoutEffect, useRef } from 'react';
import { cubicCurve } from '../../base/interpolation';
import { wantsStillness } from '../motion/wantsStillness';
import styles from './GlidingRow.module.css';
import type { PagerPosition, PagerSpan } from './PagerPosition';
import { type RowPlace, rowPlaces } from './rowPlaces';

export interface GlidingControl {
  key: string;
  /** Stands under the control. */
  caption?: string;
  /** In a small space. */
  compact: ReactNode;
  /** When it has the row for itself; the compact look otherwise. */
  wide?: ReactNode;
}

export interface GlidingRowProps {
  /** All that any page may show: a control that several have is one and the same. */
  controls: readonly GlidingControl[];
  /** The keys that each page of the pager shows now, in order. */
  lists: readonly Keys[];
  position: PagerPosition;
}

const CHANGE_MS = 300;
const changeCurve = cubicCurve(0.55, 0.085, 0.68, 0.53);
type Keys = readonly string[];
const none: Keys = [];

/**
 * A row of controls that goes with the pages of a pager: what two pages share glides from its place
 * on the one to its place on the other while the user swipes.
 */
export function GlidingRow({ controls, lists, position }: GlidingRowProps) {
  const row = useRef<HTMLDivElement>(null);
  const shown = useRef(lists);
  /** Of a change that is under way; 0 otherwise. */
  const frame = useRef(0);

  const place = useCallback((from: Keys, to: Keys, share: number, current: Keys) => {
    const element = row.current;
    if (!element) return;
    const places = rowPlaces(from, to, share, element.clientWidth);
    const slots = [...element.children] as HTMLElement[];
    // Words of different sizes side by side look like a mistake.
    const letters = slots
      .filter(({ dataset }) => current.includes(dataset.key ?? ''))
      .map(({ dataset }) => Number(dataset.letters));
    element.style.setProperty('--letters', String(Math.max(1, ...letters)));
    for (const slot of slots) {
      const key = slot.dataset.key ?? '';
      const to = places.get(key);
      // What is on its way out, or about to look different, would slip from under the finger.
      slot.inert = !current.includes(key) || to?.isWide !== (current.length === 1);
      moveTo(slot, to);
    }
  }, []);

  const follow = useCallback(
    ({ from, to, share, isJump }: PagerSpan) => {
      cancelAnimationFrame(frame.current);
      frame.current = 0;
      const before = shown.current[from] ?? none;
      const after = shown.current[to] ?? none;
      place(before, after, share, isJump || share >= 0.5 ? after : before);
    },
    [place],
  );

  /** The page itself has got other controls. */
  const change = useCallback(
    (from: Keys, to: Keys) => {
      const startedAt = performance.now();
      const isCalm = wantsStillness();
      const step = () => {
        const share = isCalm ? 1 : (performance.now() - startedAt) / CHANGE_MS;
        place(from, to, changeCurve(share), to);
        frame.current = share < 1 ? requestAnimationFrame(step) : 0;
      };
      cancelAnimationFrame(frame.current);
      step();
    },
    [place],
  );

  useLayoutEffect(() => {
    const { from, to, share } = position.span;
    const before = shown.current[to] ?? none;
    const after = lists[to] ?? none;
    shown.current = lists;
    const isSame = before.length === after.length && after.every((key) => before.includes(key));
    if (!isSame && (share === 0 || from === to)) change(before, after);
    else if (frame.current === 0) follow(position.span);
  }, [lists, position, follow, change]);

  useEffect(() => {
    const stopFollowing = position.onMove(follow);
    const resized = new ResizeObserver(() => follow(position.span));
    if (row.current) resized.observe(row.current);
    return () => {
      stopFollowing();
      resized.disconnect();
      cancelAnimationFrame(frame.current);
    };
  }, [position, follow]);

  return (
    <div ref={row} className={styles.row}>
      {controls.map(({ key, caption, compact, wide }) => (
        <div
          key={key}
          data-key={key}
          data-letters={caption?.length ?? 0}
          className={styles.slot}
          inert
        >
          <div className={wide ? styles.compact : undefined}>
            {compact}
            {caption !== undefined && (
              <span aria-hidden="true" className={styles.caption}>
                <span className={styles.word}>{caption}</span>
              </span>
            )}
          </div>
          {wide && <div className={styles.wide}>{wide}</div>}
        </div>
      ))}
    </div>
  );
}

function moveTo(slot: HTMLElement, place: RowPlace | undefined): void {
  const isSeen = place !== undefined && place.opacity > 0;
  slot.style.visibility = isSeen ? 'visible' : 'hidden';
  if (!isSeen) return;
  slot.toggleAttribute('data-wide', place.isWide);
  slot.style.width = `${place.width}px`;
  slot.style.setProperty('--gap', `${place.gap}px`);
  slot.style.translate = `${place.x}px ${place.drop}px`;
  slot.style.opacity = String(place.opacity);
}
