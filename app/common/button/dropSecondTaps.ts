/** Two taps that are nearer than this, in time and place, are meant as one. */
export const DOUBLE_TAP_MS = 300;
const SAME_PLACE_PIXELS = 24;

const controls = 'button, a, label, input, [role="button"]';

interface Tap {
  at: number;
  x: number;
  y: number;
  control: Element;
  name: string;
  question: Element | null;
}

/**
 * Many people tap twice on everything. Once the first tap has brought another page or a sheet, the second one would
 * press whatever has come to stand there. It is dropped, unless it finds the same thing again: two taps on "back" may
 * well mean two pages back. A second tap never answers a question.
 */
export function dropSecondTaps(): void {
  let last: Tap | undefined;
  let isDropping = false;

  const onDown = (event: PointerEvent) => {
    isDropping = false;
    // A mouse is aimed anew for each click.
    if (event.pointerType === 'mouse' || !event.isPrimary) return;
    const tap = tapOf(event);
    isDropping = tap !== undefined && last !== undefined && isMeantForFirst(tap, last);
    if (isDropping) drop(event);
    else last = tap;
  };
  const onClick = (event: Event) => {
    if (isDropping) drop(event);
    isDropping = false;
  };
  // The finger scrolls, and no click follows.
  const onCancel = () => {
    isDropping = false;
  };
  window.addEventListener('pointerdown', onDown, true);
  window.addEventListener('click', onClick, true);
  window.addEventListener('pointercancel', onCancel, true);
}

function tapOf({ target, timeStamp: at, clientX: x, clientY: y }: PointerEvent): Tap | undefined {
  const control = target instanceof Element && target.closest(controls);
  if (!control) return undefined;
  const name = control.getAttribute('aria-label') ?? control.textContent;
  return { at, x, y, control, name, question: control.closest('[role$="dialog"]') };
}

function isMeantForFirst(tap: Tap, first: Tap): boolean {
  const isNear = Math.hypot(tap.x - first.x, tap.y - first.y) < SAME_PLACE_PIXELS;
  if (!isNear || tap.at - first.at > DOUBLE_TAP_MS || tap.control === first.control) return false;
  // Fingers that type quickly hit two neighbors, both of which are still there.
  if (document.elementFromPoint(first.x, first.y)?.closest(controls) === first.control)
    return false;
  return tap.name !== first.name || tap.question !== first.question;
}

function drop(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}
