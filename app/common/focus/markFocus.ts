const MARK = 'data-focus-visible';

/**
 * Marks what has the focus while keys are in use, so that styles can draw a ring around it. Browsers decide
 * it otherwise: theirs also shows when a finger has opened a page whose first button gets the focus.
 */
export function markFocus(): void {
  let hasKeys = false;
  let marked: Element | null = null;
  const mark = () => {
    const focused = hasKeys ? document.activeElement : null;
    if (focused === marked) return;
    marked?.removeAttribute(MARK);
    marked = focused;
    marked?.setAttribute(MARK, 'true');
  };
  const follow = (event: Event) => {
    // Shortcuts also go with a mouse.
    if (event instanceof KeyboardEvent && (event.ctrlKey || event.altKey || event.metaKey)) return;
    hasKeys = event instanceof KeyboardEvent;
    mark();
  };
  addEventListener('keydown', follow, true);
  addEventListener('pointerdown', follow, true);
  addEventListener('focusin', mark);
  addEventListener('focusout', mark);
}
