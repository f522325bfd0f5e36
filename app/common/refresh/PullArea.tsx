import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { feelHold } from '../button/feelHold';
import styles from './PullArea.module.css';
import { FOLLOW, type PullWay, trackPull } from './trackPull';

export interface PullAreaProps {
  way: PullWay;
  /** Once for each pull, while the finger is still down. Without it, nothing can be pulled. */
  onFull: (() => void) | undefined;
  className?: string | undefined;
  children: ReactNode;
}

/** A finger that has gone so far has pulled it open. */
const FULL_PIXELS = 150 * FOLLOW;
/** From a full pull back. */
const RETURN_MS = 500;
/** As its styles say. */
const WAY_PIXELS = 20;

/** How far it still is from its place. */
function shareBack(area: HTMLElement | null): number {
  const [, down = '0'] = area ? getComputedStyle(area).translate.split(' ') : [];
  return Math.min(Math.abs(Number.parseFloat(down)) / WAY_PIXELS, 1);
}

/** Leads on when it is pulled far enough, past what scrolls in it, and springs back otherwise. */
export function PullArea({ way, onFull, className, children }: PullAreaProps) {
  const area = useRef<HTMLDivElement>(null);
  const isFull = useRef(false);
  /** Where it was on its way back when the finger took it again, and where it is now. */
  const shares = useRef({ taken: 0, now: 0 });
  const canPull = onFull !== undefined;

  const follow = useEffectEvent((share: number) => {
    const { style, dataset } = area.current ?? {};
    if (!style || !dataset) return;
    if ('returning' in dataset) shares.current.taken = shareBack(area.current);
    delete dataset.returning;
    const now = Math.min(shares.current.taken + share, 1);
    shares.current.now = now;
    // Set past React: it follows the finger.
    style.setProperty('--pulled', String(now));
    if (now === 1 && !isFull.current) {
      isFull.current = true;
      feelHold();
      onFull?.();
    }
  });
  const letGo = useEffectEvent(() => {
    const { style, dataset } = area.current ?? {};
    if (!style || !dataset) return;
    isFull.current = false;
    dataset.returning = '';
    style.setProperty('--return', `${shares.current.now * RETURN_MS}ms`);
    shares.current = { taken: 0, now: 0 };
    style.removeProperty('--pulled');
  });

  useEffect(() => {
    if (!canPull || !area.current) return;
    const shareOf = (distance: number) => Math.min(distance / FULL_PIXELS, 1);
    return trackPull(
      area.current,
      {
        onPull: (distance) => follow(shareOf(distance)),
        onRelease: letGo,
      },
      way,
    );
  }, [canPull, way]);

  return (
    <div className={className}>
      <div ref={area} className={styles.pulled} data-way={way}>
        {children}
      </div>
    </div>
  );
}
