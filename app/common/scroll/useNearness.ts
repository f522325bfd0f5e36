import { type RefObject, useEffect, useState } from 'react';
import type { Unsubscribe } from '../../base/events';
import { madeOnce } from '../../base/madeOnce';
import { scrollerOf } from './scrollerOf';

type Listener = (entry: IntersectionObserverEntry) => void;

/** One observer for all elements of a scrolling list: hundreds of them would be slow. */
class Watch {
  readonly #listeners = new Map<Element, Listener>();
  readonly #observer: IntersectionObserver;

  constructor(scroller: Element, margin: string) {
    const root = scroller === document.documentElement ? null : scroller;
    this.#observer = new IntersectionObserver(
      (entries) => {
        for (const entry of entries) this.#listeners.get(entry.target)?.(entry);
      },
      { root, rootMargin: margin },
    );
  }

  add(element: Element, listener: Listener): Unsubscribe {
    this.#listeners.set(element, listener);
    this.#observer.observe(element);
    return () => {
      this.#listeners.delete(element);
      this.#observer.unobserve(element);
    };
  }
}

const watchesOf = madeOnce((_: Element) => new Map<string, Watch>());

function watchOf(scroller: Element, margin: string): Watch {
  const own = watchesOf(scroller);
  const watch = own.get(margin) ?? new Watch(scroller, margin);
  own.set(margin, watch);
  return watch;
}

/**
 * Whether an element of a scrolling list is in sight, or within `margin` of it: "100%" is one
 * screen further. A long list draws only what is near.
 */
export function useNearness(element: RefObject<Element | null>, margin = '0px'): boolean {
  const [isNear, setNear] = useState(false);
  useEffect(() => {
    if (!element.current) return;
    const watch = watchOf(scrollerOf(element.current), margin);
    return watch.add(element.current, ({ isIntersecting }) => setNear(isIntersecting));
  }, [element, margin]);
  return isNear;
}
