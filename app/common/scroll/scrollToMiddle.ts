import { scrollerOf } from './scrollerOf';

/** Brings something into the middle of what scrolls around it, and leaves the tabs beside it alone. */
export function scrollToMiddle(element: Element | null): void {
  if (!element) return;
  const scroller = scrollerOf(element);
  const scroll = () => {
    const around = scroller.getBoundingClientRect();
    const { top, height } = element.getBoundingClientRect();
    scroller.scrollTop += top + height / 2 - around.top - around.height / 2;
  };
  scroll();
  // Some of what is above it has got its real height only now.
  requestAnimationFrame(scroll);
}
