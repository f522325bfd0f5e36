import type { Unsubscribe } from '../../../base/events';
import type { Point } from '../../../panel/layouts/LayoutDiagram';
import type { BoardView } from '../../BoardView';

/** Two fingers never come down at once: what the first has drawn until then is no line. */
const YOUNG_MS = 250;

/** What becomes of fingers and of the mouse. All places are cells, also such beside the drawing. */
export interface Hand {
  /** The one that draws moves the drawing instead. */
  readonly isPanning: boolean;
  begin(at: Point): void;
  drawTo(cells: readonly Point[]): void;
  end(): void;
  cancel(): void;
  /** Where a finger is, in the area and on the drawing; nothing once it has gone. */
  look(finger?: { place: Point; at: Point; byTouch: boolean }): void;
}

interface Press {
  readonly pointer: number;
  readonly since: number;
  readonly start: Point;
  readonly isPanning: boolean;
  hasBegun: boolean;
}

/** One finger draws, two move the drawing and zoom it. A mouse does that with its wheel. */
export function followHand(area: HTMLElement, view: BoardView, hand: Hand): Unsubscribe {
  const listening = new AbortController();
  const { signal } = listening;
  const fingers = new Map<number, Point>();
  let press: Press | undefined;
  /** Where the area is while there are fingers on it: to ask for it makes browsers lay out the page. */
  let rect = area.getBoundingClientRect();

  const placeOf = ({ clientX, clientY }: MouseEvent): Point => ({
    x: clientX - rect.left,
    y: clientY - rect.top,
  });
  const cellAt = ({ x, y }: Point): Point => ({
    x: Math.floor((x - view.box.left) / view.cell),
    y: Math.floor((y - view.box.top) / view.cell),
  });

  /** A finger that only comes down may be the first of two. */
  function begin(held: Press): void {
    if (held.hasBegun) return;
    held.hasBegun = true;
    hand.begin(cellAt(held.start));
  }

  function stopDrawing(now: number): void {
    if (press?.hasBegun) {
      if (now - press.since < YOUNG_MS) hand.cancel();
      else hand.end();
    }
    press = undefined;
    hand.look();
  }

  function move(event: PointerEvent): void {
    if (fingers.size === 0) rect = area.getBoundingClientRect();
    const place = placeOf(event);
    const byTouch = event.pointerType === 'touch';
    const before = fingers.get(event.pointerId);
    if (!before) {
      if (!byTouch) hand.look({ place, at: cellAt(place), byTouch });
      return;
    }
    fingers.set(event.pointerId, place);
    if (fingers.size > 1) {
      const other = [...fingers].find(([pointer]) => pointer !== event.pointerId)?.[1];
      if (other) view.pinch(place, before, other);
      return;
    }
    if (press?.pointer !== event.pointerId) return;
    if (press.isPanning) {
      view.pan(place.x - before.x, place.y - before.y);
      return;
    }
    begin(press);
    // A busy page hears of a long way at once.
    const steps = event.getCoalescedEvents?.() ?? [];
    hand.drawTo((steps.length > 0 ? steps : [event]).map((step) => cellAt(placeOf(step))));
    hand.look({ place, at: cellAt(place), byTouch });
  }

  function lift(event: PointerEvent): void {
    if (!fingers.delete(event.pointerId) || press?.pointer !== event.pointerId) return;
    if (!press.isPanning) {
      begin(press);
      hand.end();
    }
    press = undefined;
    hand.look();
  }

  area.addEventListener(
    'pointerdown',
    (event) => {
      rect = area.getBoundingClientRect();
      const place = placeOf(event);
      const byTouch = event.pointerType === 'touch';
      fingers.set(event.pointerId, place);
      area.setPointerCapture(event.pointerId);
      if (fingers.size > 1) {
        stopDrawing(event.timeStamp);
        return;
      }
      // The other buttons of a mouse move the drawing, whatever is in the hand.
      const isPanning = hand.isPanning || event.button !== 0;
      press = {
        pointer: event.pointerId,
        since: event.timeStamp,
        start: place,
        isPanning,
        hasBegun: false,
      };
      if (isPanning) return;
      if (!byTouch) begin(press);
      hand.look({ place, at: cellAt(place), byTouch });
    },
    { signal },
  );
  area.addEventListener('pointermove', move, { signal });
  area.addEventListener('pointerup', lift, { signal });
  // Somebody calls, or the system takes the finger: what was drawn stays.
  area.addEventListener('pointercancel', lift, { signal });
  area.addEventListener('pointerleave', () => press ?? hand.look(), { signal });
  area.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      rect = area.getBoundingClientRect();
      view.turnWheel(event.deltaY, placeOf(event));
    },
    { signal, passive: false },
  );
  area.addEventListener('contextmenu', (event) => event.preventDefault(), { signal });
  return () => {
    if (press?.hasBegun) hand.end();
    listening.abort();
  };
}
