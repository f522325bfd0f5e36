import { computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import type { ComponentType } from 'react';
import type { Unsubscribe } from '../../base/events';
import { logError, logWarn } from '../../base/log';
import { randomUuid } from '../../base/randomUuid';
import { Lifetime } from '../Lifetime';
import { type ColorScheme, systemScheme } from '../theme/colorScheme';
import { closers } from './closeOnBack';
import type { PageRoute, PageTheme } from './route';

/** Answers whether the page may be left. It can ask the user first. */
export type LeaveHandler = () => boolean | Promise<boolean>;

/**
 * From the side, from the bottom, in the same place, or behind something: it comes behind a curtain that
 * looks like it, and goes behind the next page.
 */
export type PageMotion = 'slide' | 'rise' | 'fade' | 'behind';

/** By then a page has drawn itself and asked for what it shows. */
const SETTLED_MS = 1000;

const LATE_MS = 400;

let count = 0;

export interface PageOpening {
  path: string;
  properties: object;
  /** Absent while it isn't there yet: `findRoute` waits for it, and gives nothing when there is none. */
  route: PageRoute | undefined;
  findRoute: () => Promise<PageRoute | undefined>;
  /** Nothing is below it to go back to. */
  isFirst: boolean;
  /** The page below: where this one has no look of its own, it takes that one's. */
  below: Pick<OpenPage, 'theme' | 'scheme'> | undefined;
  /** When it isn't the route's own. */
  entrance?: PageMotion;
  /** Takes the page off the stack, with everything above it. */
  leaveStack: (result: unknown) => void;
  settle: (result: unknown) => void;
}

/** One page on the stack, from its opening to its closing. `Result` is what it may hand back. */
export class OpenPage<in Result = undefined> {
  readonly id = ++count;
  readonly path: string;
  readonly properties: object;
  route: PageRoute | undefined;
  readonly isFirst: boolean;
  /** Names this showing of the page in the usage log. */
  readonly sessionId = randomUuid().replaceAll('-', '');
  /** Ends when the page closes, before its opener gets the result. */
  readonly lifetime = new Lifetime();

  /** How it comes into sight, and how it goes. */
  readonly entrance: PageMotion;
  exit: PageMotion;

  content: ComponentType | undefined = undefined;
  loadFailed = false;
  /** Code of a part got lost on its way. Browsers don't ask for it again until the app starts anew. */
  lacksPart = false;
  /** This app has no such page. */
  isMissing = false;
  /** No other page covers this one. */
  onTop = false;
  /** The browser has painted its content, or why there is none. */
  isPainted = false;
  /** The page has taken so long that people want to see that something comes. */
  isLate = false;

  readonly #opening: PageOpening;
  readonly #leaveHandlers: LeaveHandler[] = [];
  #asking = false;

  constructor(opening: PageOpening) {
    const { path, properties, route, isFirst, entrance } = opening;
    this.path = path;
    this.properties = properties;
    this.route = route;
    this.isFirst = isFirst;
    const rises = typeof route?.rises === 'function' ? route.rises(properties) : route?.rises;
    this.exit = rises ? 'rise' : 'slide';
    // The first one is there when the app shows itself.
    this.entrance = entrance ?? (isFirst ? 'fade' : this.exit);
    this.#opening = opening;
    makeObservable(this, {
      content: observableRef,
      loadFailed: observable,
      lacksPart: observable,
      isMissing: observable,
      route: observableRef,
      onTop: observable,
      isPainted: observable,
      isLate: observable,
      isHeldBack: computed,
    });
  }

  /** All settings of a light look alike, those that many families share too. */
  get theme(): PageTheme | undefined {
    return this.route?.theme ?? this.#opening.below?.theme;
  }

  /** After a dark page, a bright one would dazzle. */
  get scheme(): ColorScheme {
    const { scheme, followsPhone } = this.route ?? {};
    return scheme ?? ((!followsPhone && this.#opening.below?.scheme) || systemScheme());
  }

  /** The page moves in once it has something to show: an empty page would flash, which hurts in the dark. */
  get isHeldBack(): boolean {
    const moves = this.entrance === 'slide' || this.entrance === 'rise';
    return moves && !this.isPainted && !this.isLate;
  }

  /** There is something to see, if only why there is nothing. */
  get isReady(): boolean {
    return this.content !== undefined || this.loadFailed || this.isMissing;
  }

  /** Closes this page, with everything above it, and hands the result to its opener. */
  close(result?: Result): void {
    this.#opening.leaveStack(result);
  }

  /** The handler is asked before "back" leaves the page, the newest one first. */
  onLeave(handler: LeaveHandler): Unsubscribe {
    this.#leaveHandlers.push(handler);
    return () => {
      const index = this.#leaveHandlers.lastIndexOf(handler);
      if (index >= 0) this.#leaveHandlers.splice(index, 1);
    };
  }

  /** What the phone's back button and the arrow in the top bar do. */
  back(): void {
    const closeWhatIsAbove = closers.at(-1);
    if (closeWhatIsAbove) closeWhatIsAbove();
    else if (this.#leaveHandlers.length === 0) this.close();
    else if (!this.#asking) this.#closeIfAllowed();
  }

  async #closeIfAllowed(): Promise<void> {
    this.#asking = true;
    try {
      for (const mayLeave of [...this.#leaveHandlers].reverse()) {
        if (!(await mayLeave())) return;
      }
      this.close();
    } catch (error) {
      logError('OpenPage', `${this.path} could not ask whether to leave: ${error}`);
    } finally {
      this.#asking = false;
    }
  }

  async load(): Promise<void> {
    this.lifetime.after(LATE_MS, () =>
      runInAction(() => {
        this.isLate = true;
      }),
    );
    try {
      const route = this.route ?? (await this.#opening.findRoute());
      if (!route) logWarn('OpenPage', `no page has the path ${this.path}`);
      runInAction(() => {
        this.route = route;
        this.isMissing = !route;
      });
      const content = await route?.load();
      if (!content) return;
      runInAction(() => {
        this.content = content;
      });
      this.lifetime.after(SETTLED_MS, () => this.#loadRest());
    } catch (error) {
      logError('OpenPage', `${this.path} could not be loaded: ${error}`);
      runInAction(() => {
        this.loadFailed = true;
      });
    }
  }

  async #loadRest(): Promise<void> {
    try {
      await this.route?.loadRest?.();
    } catch (error) {
      logWarn('OpenPage', `the rest of ${this.path} could not be loaded: ${error}`);
    }
  }

  /** For the stack alone: the page has left it. */
  end(result: unknown): void {
    this.lifetime.end();
    this.#opening.settle(result);
  }
}
