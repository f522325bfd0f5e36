import { Emitter } from '../../base/Emitter';
import type { Unsubscribe } from '../../base/events';
import { clamp } from '../../base/interpolation';

/** Two pages between which the user is, and how far the way from one to the other is done. */
export interface PagerSpan {
  from: number;
  to: number;
  /** 0 to 1. */
  share: number;
  /** The pager goes there by itself, to the tab that was tapped; a swipe may yet turn back. */
  isJump: boolean;
}

/**
 * Where a pager stands, for things beside it that move along. It changes with every frame of a
 * swipe, so listeners set styles themselves instead of being drawn again.
 */
export class PagerPosition {
  /** Between two pages on the way from one to the other. */
  place: number;
  /** Where a jump to a tab began: pages between don't count then. */
  #origin: number | undefined;
  #target = 0;
  readonly #moves = new Emitter<PagerSpan>();

  constructor(page: number) {
    this.place = page;
  }

  get span(): PagerSpan {
    const { place } = this;
    const origin = this.#origin;
    if (origin !== undefined && origin !== this.#target) {
      const share = (place - origin) / (this.#target - origin);
      const done = clamp(share, 0, 1);
      return { from: origin, to: this.#target, share: done, isJump: true };
    }
    const from = Math.floor(place);
    return { from, to: Math.ceil(place), share: place - from, isJump: false };
  }

  /** The user has tapped a tab; the pager is on its way there. */
  jump(target: number): void {
    this.#origin = Math.round(this.place);
    this.#target = target;
    this.move(this.place);
  }

  move(place: number): void {
    this.place = place;
    this.#moves.emit(this.span);
  }

  settle(page: number): void {
    this.#origin = undefined;
    this.move(page);
  }

  onMove(listener: (span: PagerSpan) => void): Unsubscribe {
    return this.#moves.on(listener);
  }
}
