import { Observer } from 'mobx-react-lite';
import { type CSSProperties, type Key, type ReactNode, useLayoutEffect, useRef } from 'react';
import { scrollerOf } from '../scroll/scrollerOf';
import styles from './RevealList.module.css';
import { RevealQueue } from './RevealQueue';

export interface RevealListProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => Key;
  children: (item: Item, position: number) => ReactNode;
  /** Milliseconds before the first item comes, between two items, and that one takes to come. */
  startDelay?: number;
  interval?: number;
  duration?: number;
  /** How much of an item must be in sight before it comes. */
  visibleFraction?: number;
  /** Whether an item comes anew each time it scrolls back into sight. */
  repeats?: boolean;
  /** Lays the list out: gaps, columns. */
  className?: string;
}

/**
 * A list whose items come in one after another as they are scrolled into sight. What their children
 * read of a model is followed item by item.
 */
export function RevealList<Item>({
  items,
  keyOf,
  children,
  startDelay = 0,
  interval = 50,
  duration = 350,
  visibleFraction = 0.025,
  repeats = false,
  className,
}: RevealListProps<Item>) {
  const list = useRef<HTMLUListElement>(null);
  const observer = useRef<IntersectionObserver>(null);

  useLayoutEffect(() => {
    const queue = new RevealQueue(interval);
    const scroller = scrollerOf(list.current);
    const onScroll = () =>
      queue.onListScrolled(scroller.scrollTop, scroller.scrollHeight - scroller.clientHeight);
    scroller.addEventListener('scroll', onScroll, { passive: true });

    // Set past React: a long list reveals on while the user scrolls.
    const seen = new IntersectionObserver(
      (entries) => {
        for (const { target, isIntersecting, intersectionRatio } of entries) {
          const isInSight = isIntersecting && intersectionRatio >= visibleFraction;
          if (isInSight) queue.enqueueReveal(() => target.setAttribute('data-revealed', ''));
          else if (repeats) target.removeAttribute('data-revealed');
          if (isInSight && !repeats) seen.unobserve(target);
        }
      },
      { threshold: [0, visibleFraction] },
    );
    const timer = setTimeout(() => {
      observer.current = seen;
      for (const item of list.current?.children ?? []) seen.observe(item);
    }, startDelay);

    return () => {
      clearTimeout(timer);
      scroller.removeEventListener('scroll', onScroll);
      seen.disconnect();
      observer.current = null;
    };
  }, [startDelay, interval, visibleFraction, repeats]);

  return (
    <ul
      ref={list}
      className={className ? `${styles.list} ${className}` : styles.list}
      style={{ '--reveal': `${duration}ms` } as CSSProperties}
    >
      {items.map((item, position) => (
        <li
          key={keyOf(item)}
          ref={(element) => {
            if (element?.hasAttribute('data-revealed') === false)
              observer.current?.observe(element);
          }}
          className={styles.item}
        >
          <Observer>{() => <>{children(item, position)}</>}</Observer>
        </li>
      ))}
    </ul>
  );
}
