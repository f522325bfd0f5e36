import { reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { PageStackModel } from './PageStackModel';
import { standStill } from './standStill';

/** What is used of the browser's history and window; a test puts its own in place. */
export interface BrowserHistory {
  readonly length: number;
  readonly state: unknown;
  pushState(state: unknown, unused: string): void;
  go(delta: number): void;
}

/** Slow phones take their time: asking again too early goes back twice, and out of the app. */
const LONGEST_MOVE_MS = 5000;
const UNHEARD_MOVE_MS = 250;

/**
 * Makes the browser's back button close what is on top. Each step that leads back inside the app
 * has an entry in the browser's history, which holds nothing but its number: pages and their
 * arguments live in memory only, so that a reload starts at the home page again.
 */
export class PageHistory {
  readonly #stack: PageStackModel;
  readonly #history: BrowserHistory;
  /** Where the browser stands, and the last entry of ours that it knows. */
  #position: number;
  #last: number;
  /** How many entries aren't ours, without those of web pages that were shown inside the app. */
  #others: number;
  /** Runs while a move that we asked for has not arrived yet. */
  #moving: ReturnType<typeof setTimeout> | undefined;
  #closing: ReturnType<typeof setTimeout> | undefined;

  constructor(stack: PageStackModel, history: BrowserHistory) {
    this.#stack = stack;
    this.#history = history;
    this.#position = stepOf(history.state);
    this.#last = this.#position;
    this.#others = history.length - this.#position;
  }

  start(events: Pick<Window, 'addEventListener' | 'removeEventListener'>): Unsubscribe {
    const onMoved = ({ hasUAVisualTransition }: PopStateEvent) =>
      this.#arrived(stepOf(this.#history.state), hasUAVisualTransition);
    events.addEventListener('popstate', onMoved);
    const stop = reaction(
      () => this.#stack.depth,
      () => this.#followSoon(),
      { fireImmediately: true },
    );
    return () => {
      stop();
      clearTimeout(this.#closing);
      events.removeEventListener('popstate', onMoved);
    };
  }

  #arrived(step: number, isSeen = false): void {
    const userWentBack = !this.#moving && step < this.#position;
    clearTimeout(this.#moving);
    this.#moving = undefined;
    this.#position = step;
    if (userWentBack && isSeen) standStill();
    if (userWentBack) this.#stack.back();
    // A page that stays keeps its entry, and one that is closed can't be gone forward to.
    this.#follow();
  }

  /**
   * What closes often makes room for the next page, which opens in the same moment. To step back and forth
   * between them takes a busy phone a second, in which its back button would leave the app.
   */
  #followSoon(): void {
    clearTimeout(this.#closing);
    if (this.#stack.depth > this.#position) this.#follow();
    else this.#closing = setTimeout(() => this.#follow());
  }

  #follow(): void {
    const wanted = this.#stack.depth;
    if (this.#moving || wanted === this.#position) return;
    if (wanted <= this.#last) {
      // Web pages inside the app leave entries between ours. No event tells when a step ends on one.
      const mayBeUnheard = this.#history.length > this.#others + this.#last;
      this.#moving = setTimeout(
        () => this.#arrived(stepOf(this.#history.state)),
        mayBeUnheard ? UNHEARD_MOVE_MS : LONGEST_MOVE_MS,
      );
      this.#history.go(wanted - this.#position);
      return;
    }
    while (this.#position < wanted) {
      this.#position += 1;
      this.#history.pushState({ step: this.#position }, '');
    }
    this.#last = wanted;
    // A new entry drops those ahead of it, which may be left from before a reload.
    this.#others = Math.min(this.#others, this.#history.length - wanted);
  }
}

function stepOf(state: unknown): number {
  const step = (state as { step?: unknown } | null)?.step;
  return typeof step === 'number' ? step : 0;
}
