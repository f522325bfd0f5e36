import type { Unsubscribe } from '../../base/events';
import { cancelPress } from '../button/cancelPress';
import { feelHold, HOLD_MS, hasMoved } from '../button/feelHold';
import type { Point } from '../drag/DragTracker';
import { ReorderDrag } from './ReorderDrag';
import type { CanDrag } from './slots';

export interface ReorderListener {
  canDrag: CanDrag;
  onDragStart(position: number): void;
  onDrop(from: number, to: number): void;
  /** Somebody has held a card and let it go again where it was. */
  onHold?(position: number): void;
}

interface Press {
  pointer: number;
  start: Point;
  last: Point;
  target: Element;
  isByHandle: boolean;
  timer: ReturnType<typeof setTimeout>;
  drag?: ReorderDrag;
}

/**
 * Lets a card that is held for a moment, or taken by its handle, be dragged to another place of its
 * grid.
 */
export function trackReorder(grid: HTMLElement, listener: ReorderListener): Unsubscribe {
  const listening = new AbortController();
  const { signal } = listening;
  let press: Press | undefined;

  function end(isDropped: boolean): void {
    const ended = press;
    press = undefined;
    clearTimeout(ended?.timer);
    const drag = ended?.drag;
    if (!drag) return;
    drag.end(() => {
      const [from, to] = drag.places;
      if (!isDropped || from < 0 || to < 0) return;
      // Where the page has scrolled, a card gets far with a finger that is back where it began.
      if (from !== to || hasMoved(ended.start, ended.last)) listener.onDrop(from, to);
      else listener.onHold?.(from);
    });
  }

  /** The list may change while a card is held. */
  const positionOf = (target: Element) =>
    [...grid.children].findIndex((card) => card.contains(target));

  function startDrag(held: Press): void {
    clearTimeout(held.timer);
    const position = positionOf(held.target);
    if (position < 0) {
      end(false);
      return;
    }
    cancelPress(held.target);
    if (!listener.canDrag(position)) return;
    feelHold();
    listener.onDragStart(position);
    held.drag = new ReorderDrag(grid, position, held.last, listener.canDrag);
  }

  grid.addEventListener(
    'pointerdown',
    (event) => {
      end(false);
      if (event.button !== 0 || !event.isPrimary) return;
      const target = event.target as Element;
      if (positionOf(target) < 0) return;
      const start = { x: event.clientX, y: event.clientY };
      const isByHandle = target.closest('[data-drag-handle]') !== null;
      const held: Press = {
        pointer: event.pointerId,
        start,
        last: start,
        target,
        isByHandle,
        timer: setTimeout(() => startDrag(held), isByHandle ? 0 : HOLD_MS),
      };
      press = held;
    },
    { signal },
  );
  window.addEventListener(
    'pointermove',
    (event) => {
      const held = press;
      if (held?.pointer !== event.pointerId) return;
      held.last = { x: event.clientX, y: event.clientY };
      if (!held.drag && hasMoved(held.start, held.last)) {
        // Quick fingers are on their way before any timer ends.
        if (held.isByHandle) startDrag(held);
        if (!held.drag) end(false);
      }
      held.drag?.moveTo(held.last);
    },
    { signal },
  );
  window.addEventListener(
    'pointerup',
    ({ pointerId }) => {
      if (press?.pointer === pointerId) end(true);
    },
    { signal },
  );
  window.addEventListener(
    'pointercancel',
    ({ pointerId, isTrusted }) => {
      if (isTrusted && press?.pointer === pointerId) end(false);
    },
    { signal },
  );
  // Scrolling and pulling down leave the movement to the card.
  const keepMovement = (event: Event) => {
    if (press?.drag) event.preventDefault();
  };
  grid.addEventListener('touchmove', keepMovement, { signal, passive: false });
  grid.addEventListener('mousemove', keepMovement, { signal });
  // A phone takes a held finger for a wish to see a menu.
  grid.addEventListener(
    'contextmenu',
    (event) => {
      if (press) event.preventDefault();
    },
    { signal },
  );
  return () => {
    end(false);
    listening.abort();
  };
}
