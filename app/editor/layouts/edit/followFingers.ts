import type { Unsubscribe } from '../../../base/events';
import { cancelPress } from '../../../common/button/cancelPress';
import { HOLD_MS } from '../../../common/button/feelHold';
import type { LedPanelLayoutDiagram, Point } from '../../../panel/layouts/LayoutDiagram';
import type { BoardView } from '../../BoardView';
import type { Moment } from '../../EditHistory';
import type { LayoutEditor } from './LayoutEditor';

/** A finger that moves further before the time is up moves the canvas. */
const SLACK_PIXELS = 8;
/** Sides of panels that are so close are meant to touch. */
const JOINED_PIXELS = 10;

interface Press {
  readonly pointer: number;
  readonly target: Element;
  readonly start: Point;
  readonly panel: number | undefined;
  /** A mouse has a wheel to zoom and to spare. */
  readonly byMouse: boolean;
  readonly timer: ReturnType<typeof setTimeout>;
  /** Where the panel was when it was taken. */
  taken?: Point;
  /** As long as it hadn't been moved. */
  before?: Moment<LedPanelLayoutDiagram>;
  isPanning?: boolean;
}

const tileOf = (target: Element) => target.closest<HTMLElement>('[data-panel]');

/**
 * Panels follow the finger; on an enlarged canvas only those that are held, and other movements move
 * the canvas. Two fingers zoom it.
 */
export function followFingers(
  area: HTMLElement,
  editor: LayoutEditor,
  view: BoardView,
): Unsubscribe {
  const listening = new AbortController();
  const { signal } = listening;
  const fingers = new Map<number, Point>();
  let press: Press | undefined;

  function letGo(): void {
    clearTimeout(press?.timer);
    if (press?.taken) {
      editor.history.endDrag();
      area.toggleAttribute('data-dragging', false);
      tileOf(press.target)?.toggleAttribute('data-taken', false);
    }
    press = undefined;
  }

  /** People who want to zoom often have the first finger on a panel, and move it before the second one is there. */
  function letGoForZoom({ target, before }: Press): void {
    cancelPress(target);
    letGo();
    if (before) editor.history.returnTo(before);
  }

  function take(held: Press): void {
    const panel = held.panel === undefined ? undefined : editor.panel(held.panel);
    if (!panel) return;
    clearTimeout(held.timer);
    cancelPress(held.target);
    held.taken = panel.topLeft;
    held.before = editor.history.moment();
    area.toggleAttribute('data-dragging', true);
    tileOf(held.target)?.toggleAttribute('data-taken', true);
  }

  function moveTo(held: Press, at: Point, before: Point): void {
    if (held.taken && held.panel !== undefined) {
      const { taken, start } = held;
      const { cell } = view;
      const to = { x: taken.x + (at.x - start.x) / cell, y: taken.y + (at.y - start.y) / cell };
      editor.drag(held.panel, to, JOINED_PIXELS / cell);
      return;
    }
    if (!held.isPanning) {
      if (Math.hypot(at.x - held.start.x, at.y - held.start.y) < SLACK_PIXELS) return;
      // There is nothing else to move while the whole canvas is in sight: nobody has to wait then.
      if (held.panel !== undefined && (held.byMouse || !view.canShrink)) {
        take(held);
        moveTo(held, at, before);
        return;
      }
      clearTimeout(held.timer);
      cancelPress(held.target);
      held.isPanning = true;
    }
    view.pan(at.x - before.x, at.y - before.y);
  }

  function pinch(moved: number, at: Point, before: Point): void {
    const [other] = [...fingers].filter(([pointer]) => pointer !== moved).map(([, point]) => point);
    if (!other) return;
    const { left, top } = area.getBoundingClientRect();
    const inArea = ({ x, y }: Point) => ({ x: x - left, y: y - top });
    view.pinch(inArea(at), inArea(before), inArea(other));
  }

  area.addEventListener(
    'pointerdown',
    (event) => {
      if (event.button !== 0) return;
      const at = { x: event.clientX, y: event.clientY };
      fingers.set(event.pointerId, at);
      if (fingers.size > 1) {
        if (press) letGoForZoom(press);
        // The panel below it must not take this for a tap.
        event.stopPropagation();
        return;
      }
      const target = event.target as Element;
      const id = tileOf(target)?.dataset.panel;
      const held: Press = {
        pointer: event.pointerId,
        target,
        start: at,
        panel: id === undefined ? undefined : Number(id),
        byMouse: event.pointerType === 'mouse',
        timer: setTimeout(() => take(held), HOLD_MS),
      };
      press = held;
    },
    { signal },
  );
  window.addEventListener(
    'pointermove',
    (event) => {
      const before = fingers.get(event.pointerId);
      if (!before) return;
      const at = { x: event.clientX, y: event.clientY };
      fingers.set(event.pointerId, at);
      if (fingers.size > 1) pinch(event.pointerId, at, before);
      else if (press?.pointer === event.pointerId) moveTo(press, at, before);
    },
    { signal },
  );
  const lift = (event: PointerEvent) => {
    // What `cancelPress` tells is meant for the button alone.
    if (!event.isTrusted || !fingers.delete(event.pointerId)) return;
    if (press?.pointer === event.pointerId) letGo();
  };
  window.addEventListener('pointerup', lift, { signal });
  window.addEventListener('pointercancel', lift, { signal });
  area.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      const { left, top } = area.getBoundingClientRect();
      view.turnWheel(event.deltaY, { x: event.clientX - left, y: event.clientY - top });
    },
    { signal, passive: false },
  );
  // A phone takes a held finger for a wish to see a menu.
  area.addEventListener('contextmenu', (event) => event.preventDefault(), { signal });
  return () => {
    letGo();
    listening.abort();
  };
}
