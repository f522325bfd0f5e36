import { scrollerOf } from './scrollerOf';

/** Brings something into the middle of what scrolls around it, and leaves the tabs beside it alone. */
export function scrollToMiddle(element: Element | null): void {
  if (!element) return;
  const scroller = scrollerOf(element);
  const scroll = (framesLeft: number) => {
    const around = scroller.getBoundingClientRect();
    const { top, height } = element.getBoundingClientRect();
    scroller.scrollTop += top + height / 2 - around.top - around.height / 2;
    if (framesLeft > 0) requestAnimationFrame(() => scroll(framesLeft - 1));
  };
  // Browsers give what has come into sight its real height at the end of the next frame.
  scroll(2);
}
