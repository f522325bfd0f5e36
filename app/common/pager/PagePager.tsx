import {
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { scrollBehavior } from '../motion/wantsStillness';
import styles from './PagePager.module.css';
import { PagerPosition } from './PagerPosition';

export interface PagerPage {
  key: string;
  content: ReactNode;
}

export interface PagePagerProps {
  pages: readonly PagerPage[];
  selected: number;
  /** The user has swiped to another page. */
  onSelect: (page: number) => void;
  /** Told of every movement, for what moves along. */
  position?: PagerPosition;
  /** The pages can't be swiped for now. */
  isFixed?: boolean;
}

/** Browsers without `scrollend` have settled when nothing has moved for so long. */
const SETTLED_MS = 120;

/** Widths are rounded, which adds up from page to page. */
const ROUNDED_PX = 4;

const glide = (element: Element, left: number) =>
  element.scrollTo({ left, behavior: scrollBehavior() });

/** Pages side by side, to be swiped or chosen with tabs beside it. */
export function PagePager({
  pages,
  selected,
  onSelect,
  position: given,
  isFixed = false,
}: PagePagerProps) {
  const [own] = useState(() => new PagerPosition(selected));
  const position = given ?? own;
  const scroller = useRef<HTMLDivElement>(null);
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isPlaced = useRef(false);
  /** Browsers also scroll by themselves, to show what has the focus: that chooses nothing. */
  const isSwiped = useRef(false);

  useLayoutEffect(() => {
    const element = scroller.current;
    if (!element) return;
    const isNew = !isPlaced.current;
    isPlaced.current = true;
    if (isNew && selected === 0) {
      // The pager stands there already. Asking the browser would have it lay out the page before all of it is there.
      position.settle(selected);
      return;
    }
    const left = selected * element.clientWidth;
    if (Math.abs(element.scrollLeft - left) < 1) {
      position.settle(selected);
    } else if (isNew) {
      element.scrollLeft = left;
      position.settle(selected);
    } else {
      position.jump(selected);
      glide(element, left);
    }
  }, [selected, position]);

  function returnToPage(): void {
    const element = scroller.current;
    if (element) element.scrollLeft = selected * element.clientWidth;
  }

  const keepPage = useEffectEvent(returnToPage);
  useEffect(() => {
    const element = scroller.current;
    if (!element) return;
    const resized = new ResizeObserver(() => keepPage());
    resized.observe(element);
    return () => {
      resized.disconnect();
      clearTimeout(settling.current);
    };
  }, []);

  function settle(): void {
    clearTimeout(settling.current);
    const element = scroller.current;
    if (!element || element.clientWidth === 0) return;
    const page = Math.round(element.scrollLeft / element.clientWidth);
    if (page !== selected && !isSwiped.current) {
      returnToPage();
      return;
    }
    const left = page * element.clientWidth;
    if (Math.abs(element.scrollLeft - left) > ROUNDED_PX) {
      // Something got the focus on the way, and the browser stopped between two pages.
      glide(element, left);
      return;
    }
    isSwiped.current = false;
    position.settle(page);
    if (page !== selected) onSelect(page);
  }

  function follow(): void {
    const element = scroller.current;
    if (!element || element.clientWidth === 0) return;
    position.move(element.scrollLeft / element.clientWidth);
    if ('onscrollend' in window) return;
    clearTimeout(settling.current);
    settling.current = setTimeout(settle, SETTLED_MS);
  }

  return (
    <div
      ref={scroller}
      className={styles.pager}
      data-fixed={isFixed || undefined}
      onTouchStart={() => {
        isSwiped.current = false;
      }}
      onTouchMove={() => {
        isSwiped.current = true;
      }}
      onWheel={() => {
        isSwiped.current = true;
      }}
      onScroll={follow}
      onScrollEnd={settle}
    >
      {pages.map(({ key, content }, index) => (
        <div key={key} className={styles.page} inert={index !== selected}>
          {content}
        </div>
      ))}
    </div>
  );
}
