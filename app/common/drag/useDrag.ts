import { type MouseEvent, type PointerEvent, useRef } from 'react';
import { type DeadZone, type DragAxis, DragTracker, noDeadZone, type Point } from './DragTracker';

export interface DragArea {
  width: number;
  height: number;
}

export interface DragPress {
  /** Fingers may yet turn out to scroll the page; a mouse means what it presses. */
  byTouch: boolean;
}

export interface DragOptions {
  axis?: DragAxis;
  deadZone?: DeadZone | undefined;
  disabled?: boolean | undefined;
  /** Positions are relative to the element that carries the handlers. False lets the press go. */
  onPress?: (point: Point, area: DragArea, press: DragPress) => unknown;
  onMove: (point: Point, area: DragArea) => void;
  /** `moved` is false for a tap. */
  onRelease?: (point: Point, area: DragArea, moved: boolean) => void;
  /** The page began to scroll, or the system took the finger: what the drag did is void. */
  onCancel?: () => void;
}

export interface DragHandlers<E extends Element> {
  onPointerDown: (event: PointerEvent<E>) => void;
  onPointerMove: (event: PointerEvent<E>) => void;
  onPointerUp: (event: PointerEvent<E>) => void;
  onPointerCancel: (event: PointerEvent<E>) => void;
  onLostPointerCapture: (event: PointerEvent<E>) => void;
  onMouseDown: (event: MouseEvent<E>) => void;
}

/** Nothing changes while a finger may yet scroll the page across the drag's axis. */
const scrollDeadZone: DeadZone = { start: 4, resume: 0 };

type Place = Pick<MouseEvent, 'clientX' | 'clientY' | 'timeStamp'>;

/**
 * Where the finger was since the last move that the page has heard of. A busy page hears of a long
 * way at once, which must not look like a rest that ended in a jump.
 */
function stepsOf(event: PointerEvent): readonly Place[] {
  const steps = event.nativeEvent.getCoalescedEvents?.() ?? [];
  return steps.length > 0 ? steps : [event];
}

interface Drag {
  pointerId: number;
  tracker: DragTracker;
  rect: DOMRect;
  at: Point;
  moved: boolean;
}

/**
 * Handlers for an element on which one finger or the mouse drags something. The element's CSS says
 * with `touch-action` which way the page may still scroll from it.
 */
export function useDrag<E extends Element = HTMLElement>(options: DragOptions): DragHandlers<E> {
  const drag = useRef<Drag | undefined>(undefined);

  function pointOf(event: Place, rect: DOMRect): Point {
    return { x: event.clientX - rect.left, y: event.clientY - rect.top };
  }

  function cancel(event: PointerEvent): void {
    if (drag.current?.pointerId !== event.pointerId) return;
    drag.current = undefined;
    options.onCancel?.();
  }

  return {
    onPointerDown(event) {
      if (options.disabled || drag.current || event.button !== 0) return;
      const rect = event.currentTarget.getBoundingClientRect();
      const point = pointOf(event, rect);
      const press = { byTouch: event.pointerType === 'touch' };
      if (options.onPress?.(point, rect, press) === false) return;
      // A sheet or pager around this element must not follow the same finger.
      event.stopPropagation();
      event.currentTarget.setPointerCapture(event.pointerId);
      const { axis = 'both' } = options;
      const mayScroll = press.byTouch && axis !== 'both';
      const deadZone = options.deadZone ?? (mayScroll ? scrollDeadZone : noDeadZone);
      const tracker = new DragTracker(point, event.timeStamp, axis, deadZone);
      drag.current = { pointerId: event.pointerId, tracker, rect, at: point, moved: false };
    },
    onPointerMove(event) {
      const current = drag.current;
      if (current?.pointerId !== event.pointerId) return;
      let at: Point | undefined;
      for (const step of stepsOf(event)) {
        at = current.tracker.move(pointOf(step, current.rect), step.timeStamp) ?? at;
      }
      if (!at) return;
      current.at = at;
      current.moved = true;
      options.onMove(at, current.rect);
    },
    onPointerUp(event) {
      const current = drag.current;
      if (current?.pointerId !== event.pointerId) return;
      drag.current = undefined;
      options.onRelease?.(current.at, current.rect, current.moved);
    },
    onPointerCancel: cancel,
    onLostPointerCapture: cancel,
    // The browser would take the focus away from the control's own input.
    onMouseDown: (event) => event.preventDefault(),
  };
}
