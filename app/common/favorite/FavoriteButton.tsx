import { type RefObject, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { messages } from '../../l10n/lightMessages';
import { IconButton } from '../button/IconButton';
import { AddFavoriteIcon, FavoriteIcon } from '../icon/icons';
import { wantsStillness } from '../motion/wantsStillness';
import { overlayElement } from '../overlay/OverlayArea';
import styles from './FavoriteButton.module.css';

export interface FavoriteButtonProps {
  /** Where favorites are found from now on: a heart flies there. */
  target: () => Element | null;
  /** Answers whether one more fits; it tells the user if not. */
  mayAdd: () => boolean;
  onAdd: () => void;
  /** The effect is a favorite already: the button then takes it off the list. */
  isFavorite?: boolean;
  onRemove?: () => void;
}

/** Keeps an effect as a favorite and shows where it has gone. */
export function FavoriteButton({
  target,
  mayAdd,
  onAdd,
  isFavorite = false,
  onRemove,
}: FavoriteButtonProps) {
  const button = useRef<HTMLButtonElement>(null);
  const [isFlying, setFlying] = useState(false);

  function add() {
    if (!mayAdd()) return;
    setFlying(!wantsStillness());
    onAdd();
  }

  return (
    <>
      <IconButton
        ref={button}
        label={isFavorite ? messages.removeFromFavorites : messages.markAsFavoriteEffect}
        className={isFavorite ? styles.chosen : undefined}
        onPress={() => (isFavorite ? onRemove?.() : add())}
      >
        {isFavorite ? <FavoriteIcon /> : <AddFavoriteIcon />}
      </IconButton>
      {isFlying &&
        createPortal(
          <FlyingHeart from={button} target={target} onArrival={() => setFlying(false)} />,
          overlayElement(),
        )}
    </>
  );
}

interface FlyingHeartProps {
  from: RefObject<Element | null>;
  target: () => Element | null;
  onArrival: () => void;
}

const FLIGHT_MS = 1300;
/** Slow at first, then ever faster: with a steady way sideways it makes a parabola. */
const FALLING = 'cubic-bezier(0.55, 0.085, 0.68, 0.53)';

function FlyingHeart({ from, target, onArrival }: FlyingHeartProps) {
  const heart = useRef<HTMLDivElement>(null);
  const fly = useEffectEvent(() => {
    const element = heart.current;
    const start = from.current?.getBoundingClientRect();
    const end = target()?.getBoundingClientRect();
    if (!element || !start || !end) {
      onArrival();
      return;
    }
    const area = overlayElement().getBoundingClientRect();
    element.style.left = `${start.left + start.width / 2 - area.left}px`;
    element.style.top = `${start.top + start.height / 2 - area.top}px`;
    const x = end.left + end.width / 2 - start.left - start.width / 2;
    const y = end.top + end.height / 2 - start.top - start.height / 2;
    const duration = FLIGHT_MS;
    element.animate({ translate: ['0 0', `${x}px 0`] }, duration);
    element.firstElementChild?.animate(
      { translate: ['0 0', `0 ${y}px`], scale: [1, 1.3, 0.6] },
      { duration, easing: FALLING },
    );
    element.animate({ opacity: [1, 1, 0], offset: [0, 0.85, 1] }, duration).onfinish = onArrival;
  });
  useLayoutEffect(() => fly(), []);

  return (
    <div ref={heart} className={styles.heart} aria-hidden="true">
      <FavoriteIcon />
    </div>
  );
}
