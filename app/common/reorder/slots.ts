import { clamp } from '../../base/interpolation';

/** Where a card rests, from the top left corner of its grid. */
export interface Slot {
  x: number;
  y: number;
  width: number;
  height: number;
}

export type CanDrag = (position: number) => boolean;

/**
 * The slot that holds the point; cards that can't be dragged keep theirs. A finger may leap over the last cards
 * between two frames: beside all of them, the nearest row counts, and what follows the last card is its slot.
 */
export function dropPositionAt(
  slots: readonly Slot[],
  { x, y }: { x: number; y: number },
  canDrag: CanDrag,
): number | undefined {
  const [first, last] = [slots[0], slots.at(-1)];
  if (!first || !last) return undefined;
  const row = clamp(y, first.y + 1, last.y + last.height - 1);
  const isAfterLast = row > last.y && x > last.x + last.width;
  const position = isAfterLast
    ? slots.length - 1
    : slots.findIndex(
        (slot) =>
          x > slot.x && x < slot.x + slot.width && row > slot.y && row < slot.y + slot.height,
      );
  return position >= 0 && canDrag(position) ? position : undefined;
}

/** Which slot a card shows in while another one is dragged from one position to another. */
export function shownPosition(
  position: number,
  { from, to, count }: { from: number; to: number; count: number },
  canDrag: CanDrag,
): number {
  const isBetween = position >= Math.min(from, to) && position <= Math.max(from, to);
  if (position === from || from === to || !isBetween || !canDrag(position)) return position;
  const step = from < to ? -1 : 1;
  let next = position + step;
  while (next >= 0 && next < count && !canDrag(next)) next += step;
  return next >= 0 && next < count ? next : position;
}

/**
 * The slots that the cards find once each has its new place. A row is as high as its highest card; in `slots`, low
 * cards are as high as those beside them.
 */
export function arrange(
  slots: readonly Slot[],
  heights: readonly number[],
  places: readonly number[],
): readonly Slot[] {
  const columns = slots.filter(({ y }) => y === slots[0]?.y).length;
  const arranged: Slot[] = [];
  let shift = 0;
  for (let first = 0; first < slots.length; first += columns) {
    const row = slots.slice(first, first + columns);
    const heightWith = (cardAt: (place: number) => number) =>
      Math.max(...row.map((_, column) => heights[cardAt(first + column)] ?? 0));
    const growth = heightWith((place) => places.indexOf(place)) - heightWith((place) => place);
    for (const slot of row) {
      arranged.push({ ...slot, y: slot.y + shift, height: slot.height + growth });
    }
    shift += growth;
  }
  return arranged;
}

/** How near the edges, in pixels, a held card makes the page scroll. */
const SCROLL_ZONE = 60;
const FASTEST_STEP = 15;

/**
 * How fast the grid scrolls while a card is held near the edge of what is visible: pixels per ten
 * milliseconds, faster the deeper it is in. Where a card fills most of what is visible, it is always near an
 * edge: there, the finger counts, by its height.
 */
export function scrollStep(
  card: { top: number; bottom: number },
  visible: { top: number; bottom: number },
  finger: number,
): number {
  const room = visible.bottom - visible.top - (card.bottom - card.top);
  const held = room > 4 * SCROLL_ZONE ? card : { top: finger, bottom: finger };
  const below = held.bottom - (visible.bottom - SCROLL_ZONE);
  if (below > 0) return Math.min(below, FASTEST_STEP);
  const above = visible.top + SCROLL_ZONE - held.top;
  return above > 0 ? -Math.min(above, FASTEST_STEP) : 0;
}
