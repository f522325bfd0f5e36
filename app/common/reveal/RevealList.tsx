import { Observer } from 'mobx-react-lite';
import { type CSSProperties, type Key, type ReactNode, useLayoutEffect, useRef } from 'react';
import { scrollerOf } from '../scroll/scrollerOf';
import styles from './RevealList.module.css';
import { RevealQueue } from './RevealQueue';

/** So much of an item must be in sight before it comes. */
const SHARE_IN_SIGHT = 0.025;

export interface RevealListProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => Key;
  children: (item: Item, position: number) => ReactNode;
  /** Milliseconds between two items, and that one takes to come. */
  interval?: number;
  duration?: number;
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
  interval = 50,
  duration = 350,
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

    const waiting = new Set<Element>();
    // Set past React: a long list reveals on while the user scrolls.
    const reveal = (item: Element) => {
      item.setAttribute('data-revealed', '');
      seen.unobserve(item);
      return waiting.delete(item);
    };
    const seen = new IntersectionObserver(
      (entries) => {
        for (const { target, isIntersecting, intersectionRatio } of entries) {
          const isWaiting = waiting.has(target);
          // What was scrolled past keeps nobody waiting for what is in sight now.
          if (isWaiting && !isIntersecting) reveal(target);
          if (isWaiting || intersectionRatio < SHARE_IN_SIGHT) continue;
          waiting.add(target);
          queue.enqueueReveal(() => reveal(target));
        }
      },
      { threshold: [0, SHARE_IN_SIGHT] },
    );
    observer.current = seen;
    for (const item of list.current?.children ?? []) seen.observe(item);

    return () => {
      scroller.removeEventListener('scroll', onScroll);
      seen.disconnect();
      observer.current = null;
    };
  }, [interval]);

  return (
    <ul ref={list} className={className} style={{ '--reveal': `${duration}ms` } as CSSProperties}>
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
