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
  #slots: readonly Slot[] = [];
  /** As they are while the cards make room: rows of high cards come and go. */
  #shownSlots: readonly Slot[] = [];
  /** Of the cards alone, whatever stands beside them. */
  #heights: readonly number[] = [];
  #gridHeight = 0;
  /** Long lists fill their cards when somebody comes near: names of two lines then push all that follows down. */
  readonly #resized = new ResizeObserver(() => {
    if (this.#grid.offsetHeight === this.#gridHeight) return;
    this.#measure();
    this.#follow();
  });
  readonly #canDrag: CanDrag;
  readonly #scroller: Element;
  readonly #press: Point;
  /** From the place of the card, as its slot has it, to the finger that holds it on a page that isn't scrolled. */
  readonly #grip: Point;
  /**
   * As far down as the page goes without its cards. The one in hand makes the page longer wherever it hangs below
   * the last one.
   */
  readonly #scrollBeside: number;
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
    this.#measure();
    this.#scroller = scrollerOf(grid);
    const { scrollTop, scrollHeight, clientHeight } = this.#scroller;
    const { x, y } = this.#slots[from] as Slot;
    this.#grip = { x: press.x - x, y: press.y + scrollTop - y };
    this.#scrollBeside = scrollHeight - clientHeight - this.#gridHeight;
    grid.dataset.reordering = '';
    this.#card.dataset.dragged = '';
    this.#resized.observe(grid);
    this.#scrollAtEdges(performance.now());
  }

  moveTo(point: Point): void {
    this.#point = point;
    this.#follow();
  }

  /** Puts everything back in its place; `settle` is what changes the order for good. */
  end(settle: () => void): void {
    cancelAnimationFrame(this.#frame);
    this.#resized.disconnect();
    const card = this.#card;
    const left = card.getBoundingClientRect();
    delete this.#grid.dataset.reordering;
    for (const each of this.#cards) each.style.translate = '';
    // Browsers would scroll after a card that has made room.
    const { style: ofScroller } = this.#scroller as HTMLElement;
    ofScroller.setProperty('overflow-anchor', 'none');
    settle();

    delete card.dataset.dragged;
    // Browsers don't draw what is far away, and only then learn how high new neighbors are.
    const isThere = this.#grid.children[this.#to] === card;
    const { y } = this.#shownSlots[this.#to] as Slot;
    if (isThere) this.#scroller.scrollTop += card.offsetTop - y;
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

  #measure(): void {
    this.#slots = this.#cards.map(({ offsetLeft, offsetTop, offsetWidth, offsetHeight }) => ({
      x: offsetLeft,
      y: offsetTop,
      width: offsetWidth,
      height: offsetHeight,
    }));
    this.#grid.style.alignItems = 'start';
    this.#heights = this.#cards.map(({ offsetHeight }) => offsetHeight);
    this.#grid.style.alignItems = '';
    this.#gridHeight = this.#grid.offsetHeight;
    this.#makeRoom();
  }

  #follow(): void {
    const slot = this.#slots[this.#from] as Slot;
    const x = this.#point.x - this.#grip.x;
    const y = this.#point.y + this.#scroller.scrollTop - this.#grip.y;
    this.#card.style.translate = `${x - slot.x}px ${y - slot.y}px`;
    const middle = { x: x + slot.width / 2, y: y + slot.height / 2 };
    const to = dropPositionAt(this.#shownSlots, middle, this.#canDrag);
    if (to === undefined || to === this.#to) return;
    this.#to = to;
    this.#makeRoom();
  }

  #makeRoom(): void {
    const drag = { from: this.#from, to: this.#to, count: this.#cards.length };
    const places = this.#cards.map((_, position) =>
      position === this.#from ? this.#to : shownPosition(position, drag, this.#canDrag),
    );
    this.#shownSlots = arrange(this.#slots, this.#heights, places);
    for (const [position, place] of places.entries()) {
      if (position === this.#from) continue;
      const [card, slot] = [this.#cards[position] as HTMLElement, this.#slots[position] as Slot];
      const { x, y } = this.#shownSlots[place] as Slot;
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
        this.#scroller.scrollTop = Math.min(wanted, this.#scrollBeside + this.#gridHeight);
        if (this.#scroller.scrollTop !== position) this.#follow();
      }
      this.#scrollAtEdges(now);
    });
  }
}
