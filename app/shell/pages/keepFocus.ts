import type { Unsubscribe } from '../../base/events';

/**
 * The heading of what has come tells where one is now. No field: a phone's keyboard would come up.
 */
const GOALS = ['main :is(h1, h2)', 'h1', 'button:not([disabled]), a[href]'];

/**
 * What has the focus may go: a row that is deleted, the button of a step that is done. The focus
 * then goes on to what has taken its place or stands beside it, so that nobody begins anew.
 */
export function keepFocus(last: () => EventTarget | null): Unsubscribe {
  let place: MutationRecord | undefined;
  const observer = new MutationObserver((changes) => {
    const gone = last();
    if (!(gone instanceof Node) || gone.isConnected) {
      place = undefined;
      return;
    }
    place ??= changes.find(({ removedNodes }) =>
      Array.from(removedNodes).some((node) => node.contains(gone)),
    );
    // Whoever was asked first still has it in the question.
    if (!place || document.activeElement !== document.body) return;
    placesNear(place).some(focusIn);
    place = undefined;
  });
  observer.observe(document.body, { childList: true, subtree: true });
  return () => observer.disconnect();
}

/** What stands there now, what stood before it, and then all around. */
function placesNear({ target, previousSibling }: MutationRecord): (Node | null)[] {
  const places = [
    previousSibling ? previousSibling.nextSibling : target.firstChild,
    previousSibling,
  ];
  for (let around: Node | null = target; around; around = around.parentNode) places.push(around);
  return places;
}

function focusIn(place: Node | null): boolean {
  if (!(place instanceof HTMLElement)) return false;
  const parts = [place, ...place.querySelectorAll<HTMLElement>('*')];
  return GOALS.some((goal) =>
    parts.some((part) => {
      if (!part.matches(goal)) return false;
      if (part instanceof HTMLHeadingElement) part.tabIndex = -1;
      part.focus({ preventScroll: true });
      return document.activeElement === part;
    }),
  );
}
