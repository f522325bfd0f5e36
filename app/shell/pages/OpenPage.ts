import {
  action,
  makeObservable,
  observable,
  observableRef,
  observableShallow,
  runInAction,
} from 'mobx';
import type { ComponentType } from 'react';
import type { Unsubscribe } from '../../base/events';
import { Lifetime } from '../Lifetime';
import { logError } from '../log';
import type { PageArguments, PageRoute } from '../Navigator';

/** Answers whether the page may be left. It can ask the user first. */
export type LeaveHandler = () => boolean | Promise<boolean>;

let count = 0;

/** One page on the stack, from its opening to its closing. */
export class OpenPage {
  readonly id = ++count;
  readonly path: string;
  readonly args: PageArguments;
  /** Absent when this app has no such page. */
  readonly route: PageRoute | undefined;
  /** Ends when the page closes, before its opener gets the result. */
  readonly lifetime = new Lifetime();

  content: ComponentType<PageArguments> | undefined = undefined;
  loadFailed = false;
  /** No other page covers this one. */
  onTop = false;
  /** How to close the dialogs and sheets that are open on this page. */
  readonly overlays: (() => void)[] = [];

  readonly #leaveHandlers: LeaveHandler[] = [];
  #asking = false;
  readonly #leaveStack: (page: OpenPage, result: unknown) => void;
  readonly #settle: (result: unknown) => void;

  constructor(
    path: string,
    args: PageArguments,
    route: PageRoute | undefined,
    leaveStack: (page: OpenPage, result: unknown) => void,
    settle: (result: unknown) => void,
  ) {
    this.path = path;
    this.args = args;
    this.route = route;
    this.#leaveStack = leaveStack;
    this.#settle = settle;
    makeObservable(this, {
      content: observableRef,
      loadFailed: observable,
      onTop: observable,
      overlays: observableShallow,
      addOverlay: action,
    });
  }

  /** Closes this page, with everything above it, and hands the result to its opener. */
  close(result?: unknown): void {
    this.#leaveStack(this, result);
  }

  /** While it is there, "back" calls `close` instead of leaving the page. */
  addOverlay(close: () => void): Unsubscribe {
    const entry = () => close();
    this.overlays.push(entry);
    return action(() => {
      const index = this.overlays.indexOf(entry);
      if (index >= 0) this.overlays.splice(index, 1);
    });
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
    const closeOverlay = this.overlays.at(-1);
    if (closeOverlay) closeOverlay();
    else if (!this.#asking) this.#askToLeave([...this.#leaveHandlers].reverse());
  }

  #askToLeave(handlers: readonly LeaveHandler[]): void {
    for (const [index, handler] of handlers.entries()) {
      const answer = handler();
      if (answer === false) return;
      if (answer !== true) {
        this.#asking = true;
        answer
          .then(
            (mayLeave) => mayLeave && this.#askToLeave(handlers.slice(index + 1)),
            (error) => logError('OpenPage', `${this.path} could not ask to leave: ${error}`),
          )
          .finally(() => {
            this.#asking = false;
          });
        return;
      }
    }
    this.close();
  }

  async load(): Promise<void> {
    if (!this.route) return;
    runInAction(() => {
      this.loadFailed = false;
    });
    try {
      const content = await this.route.load();
      runInAction(() => {
        this.content = content;
      });
    } catch (error) {
      logError('OpenPage', `${this.path} could not be loaded: ${error}`);
      runInAction(() => {
        this.loadFailed = true;
      });
    }
  }

  /** For the stack alone: the page has left it. */
  end(result: unknown): void {
    this.lifetime.end();
    this.#settle(result);
  }
}
