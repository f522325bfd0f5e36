import { hasMoved } from '../button/feelHold';
import type { Point } from '../drag/DragTracker';
import { scrollerOf } from '../scroll/scrollerOf';
import {
  arrange,
  type CanDrag,
  dropPositionAt,
  type Slot,
  scrollStep,
  shownPosition,
} from './slots';

/**
 * One card on its way from its place to another. The card itself follows the finger and its
 * neighbors make room, all of it past React: nothing is rendered until the card is let go.
 */
export class ReorderDrag {
  readonly #grid: HTMLElement;
  readonly #cards: readonly HTMLElement[];
  readonly #slots: readonly Slot[];
  /** Of the cards alone, whatever stands beside them. */
  readonly #heights: readonly number[];
  readonly #canDrag: CanDrag;
  readonly #scroller: Element;
  readonly #press: Point;
  readonly #startScroll: number;
  /** As far down as the page goes without the card in hand, which makes it longer wherever it hangs below the last one. */
  readonly #lowestScroll: number;
  readonly #from: number;
  #to: number;
  #point: Point;
  #frame = 0;

  constructor(grid: HTMLElement, from: number, press: Point, canDrag: CanDrag) {
    this.#grid = grid;
    this.#from = from;
    this.#to = from;
    this.#press = press;
    this.#point = press;
    this.#canDrag = canDrag;
    this.#cards = [...grid.children] as HTMLElement[];
    this.#slots = this.#cards.map(({ offsetLeft, offsetTop, offsetWidth, offsetHeight }) => ({
      x: offsetLeft,
      y: offsetTop,
      width: offsetWidth,
      height: offsetHeight,
    }));
    grid.style.alignItems = 'start';
    this.#heights = this.#cards.map(({ offsetHeight }) => offsetHeight);
    grid.style.alignItems = '';
    this.#scroller = scrollerOf(grid);
    this.#startScroll = this.#scroller.scrollTop;
    this.#lowestScroll = this.#scroller.scrollHeight - this.#scroller.clientHeight;
    grid.dataset.reordering = '';
    this.#card.dataset.dragged = '';
    this.#scrollAtEdges(performance.now());
  }

  moveTo(point: Point): void {
    this.#point = point;
    this.#follow();
  }

  /** Puts everything back in its place; `settle` is what changes the order for good. */
  end(settle: () => void): void {
    cancelAnimationFrame(this.#frame);
    const card = this.#card;
    const left = card.getBoundingClientRect();
    delete this.#grid.dataset.reordering;
    for (const each of this.#cards) each.style.translate = '';
    // Browsers would scroll after a card that has made room.
    const { style: ofScroller } = this.#scroller as HTMLElement;
    ofScroller.setProperty('overflow-anchor', 'none');
    settle();

    delete card.dataset.dragged;
    const arrived = card.getBoundingClientRect();
    ofScroller.removeProperty('overflow-anchor');
    const way = `${left.left - arrived.left}px ${left.top - arrived.top}px`;
    const style = getComputedStyle(this.#grid);
    card.animate?.(
      [
        { translate: way, zIndex: 1 },
        { translate: 'none', zIndex: 1 },
      ],
      {
        duration: Number.parseFloat(style.getPropertyValue('--medium')),
        easing: 'ease-out',
      },
    );
  }

  /** Where the card is and where it goes, in the list as it is by now; -1 for what has left it. */
  get places(): [from: number, to: number] {
    const cards = [...this.#grid.children];
    return [cards.indexOf(this.#card), cards.indexOf(this.#cards[this.#to] as HTMLElement)];
  }

  get #card(): HTMLElement {
    return this.#cards[this.#from] as HTMLElement;
  }

  get #offset(): Point {
    const scrolled = this.#scroller.scrollTop - this.#startScroll;
    return { x: this.#point.x - this.#press.x, y: this.#point.y - this.#press.y + scrolled };
  }

  #follow(): void {
    const { x, y } = this.#offset;
    this.#card.style.translate = `${x}px ${y}px`;
    const slot = this.#slots[this.#from] as Slot;
    const middle = { x: slot.x + x + slot.width / 2, y: slot.y + y + slot.height / 2 };
    const to = dropPositionAt(this.#slots, middle, this.#canDrag);
    if (to === undefined || to === this.#to) return;
    this.#to = to;
    this.#makeRoom();
  }

  #makeRoom(): void {
    const drag = { from: this.#from, to: this.#to, count: this.#cards.length };
    const places = this.#cards.map((_, position) =>
      position === this.#from ? this.#to : shownPosition(position, drag, this.#canDrag),
    );
    for (const [position, { x, y }] of arrange(this.#slots, this.#heights, places).entries()) {
      if (position === this.#from) continue;
      const [card, slot] = [this.#cards[position] as HTMLElement, this.#slots[position] as Slot];
      const isAway = x !== slot.x || y !== slot.y;
      card.style.translate = isAway ? `${x - slot.x}px ${y - slot.y}px` : '';
    }
  }

  #scrollAtEdges(before: number): void {
    this.#frame = requestAnimationFrame((now) => {
      const card = this.#card.getBoundingClientRect();
      const visible = this.#scroller.getBoundingClientRect();
      // People who only hold a card, to choose it, want to go on seeing it and the others.
      const isDragged = hasMoved(this.#press, this.#point);
      const step = isDragged ? scrollStep(card, visible, this.#point.y) : 0;
      if (step !== 0) {
        const position = this.#scroller.scrollTop;
        const wanted = position + (step * (now - before)) / 10;
        this.#scroller.scrollTop = Math.min(wanted, this.#lowestScroll);
        if (this.#scroller.scrollTop !== position) this.#follow();
      }
      this.#scrollAtEdges(now);
    });
  }
}
