import { type RefObject, useEffect, useRef } from 'react';
import type { Unsubscribe } from '../../base/events';

/** A phone's keyboard would come up for them. */
const FIELDS = 'input:not([type="range"], [type="radio"]), textarea';
/** When something new appears, its heading tells best where one is now. */
const HEADINGS = ['main :is(h1, h2)', 'h1'];
const GOALS = [...HEADINGS, 'button:not([disabled]), a[href]'];

/**
 * What has the focus may go: a row that is deleted, the button of a step that is done. The focus
 * then goes on to what has taken its place or stands beside it, so that nobody begins anew. It also
 * returns to what couldn't be used for a while, and from questions that were asked one by another.
 */
export function keepFocus(last: () => EventTarget | null): Unsubscribe {
  let place: MutationRecord | undefined;
  const observer = new MutationObserver((changes) => {
    const focused = last();
    if (!(focused instanceof HTMLElement)) return;
    if (focused.isConnected) place = undefined;
    else place ??= changes.find(({ removedNodes }) => isAmong(removedNodes, focused));
    // Something has the focus already, such as a question that was just asked.
    if (document.activeElement !== document.body) return;
    if (place) {
      const news = changes.flatMap(({ addedNodes }) => Array.from(addedNodes));
      const isTold = news.some((node) => focusIn(node, HEADINGS));
      if (!isTold) placesNear(place).some((node) => focusIn(node));
    } else if (!focused.matches(FIELDS)) {
      focused.focus({ preventScroll: true });
    }
    place = undefined;
  });
  observer.observe(document.body, { childList: true, subtree: true, attributeFilter: ['inert'] });
  return () => observer.disconnect();
}

/** What had the focus last within an element, for `keepFocus`. */
export function useLastFocus(
  element: RefObject<HTMLElement | null>,
): RefObject<EventTarget | null> {
  const last = useRef<EventTarget>(null);
  useEffect(() => {
    const view = element.current;
    const remember = ({ target }: FocusEvent) => {
      last.current = target;
    };
    view?.addEventListener('focusin', remember);
    return () => view?.removeEventListener('focusin', remember);
  }, [element]);
  return last;
}

const isAmong = (nodes: NodeList, element: Element) =>
  Array.from(nodes).some((node) => node.contains(element));

/** What stands there now, what stood before it, and then all around. */
function placesNear({ target, previousSibling }: MutationRecord): (Node | null)[] {
  const places = [
    previousSibling ? previousSibling.nextSibling : target.firstChild,
    previousSibling,
  ];
  for (let around: Node | null = target; around; around = around.parentNode) places.push(around);
  return places;
}

/** Gives the focus to what tells best where one is. */
export function focusIn(place: Node | null, goals = GOALS): boolean {
  if (!(place instanceof HTMLElement)) return false;
  const parts = [place, ...place.querySelectorAll<HTMLElement>('*')];
  return goals.some((goal) =>
    parts.some((part) => {
      if (!part.matches(goal)) return false;
      if (part instanceof HTMLHeadingElement) part.tabIndex = -1;
      part.focus({ preventScroll: true });
      return document.activeElement === part;
    }),
  );
}
