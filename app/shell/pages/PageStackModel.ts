import { action, makeAutoObservable, observableRef, observableShallow } from 'mobx';
import { logWarn } from '../log';
import type { Navigator, PageArguments, RouteTable } from '../Navigator';
import { closers } from './closeOnBack';
import { OpenPage, type PageOpening } from './OpenPage';
import { recordPageEvent } from './pageEvents';

export const HOME_PATH = '/home';

/** The open pages, the one the user sees last. */
export class PageStackModel implements Navigator {
  readonly pages: OpenPage[] = [];
  /** The page that has just closed, while it is still seen going. */
  leaving: OpenPage | undefined = undefined;
  readonly #routes: RouteTable;

  constructor(routes: RouteTable) {
    this.#routes = routes;
    makeAutoObservable(this, { pages: observableShallow, leaving: observableRef });
  }

  get top(): OpenPage | undefined {
    return this.pages.at(-1);
  }

  get currentPath(): string | undefined {
    return this.top?.path;
  }

  /** How often "back" leads on inside the app. */
  get depth(): number {
    return Math.max(0, this.pages.length - 1) + closers.length;
  }

  has(path: string): boolean {
    return Object.hasOwn(this.#routes, path);
  }

  push<Result = void>(path: string, args: PageArguments = {}): Promise<Result | undefined> {
    return new Promise((resolve) => {
      const below = this.top;
      const page = this.#put(path, args, {
        settle: (result) => resolve(result as Result | undefined),
      });
      recordPageEvent('page-push', page, below);
    });
  }

  replace(path: string, args: PageArguments = {}): void {
    const replaced = this.pages.pop();
    if (replaced) replaced.exit = 'fade';
    this.leaving = replaced;
    const page = this.#put(path, args, { entrance: 'fade', settle: () => undefined });
    recordPageEvent('page-replace', page, replaced);
    replaced?.end(undefined);
  }

  pop(result?: unknown): void {
    this.top?.close(result);
  }

  popWhile(test: (path: string) => boolean): void {
    const last = this.pages.findLastIndex(({ path }) => !test(path));
    this.pages[Math.max(0, last) + 1]?.close();
  }

  popToHome(): void {
    this.popWhile((path) => path !== HOME_PATH);
    if (this.currentPath !== HOME_PATH) this.replace(HOME_PATH);
  }

  back(): void {
    this.top?.back();
  }

  /** The page has gone from sight. */
  forget(page: OpenPage): void {
    if (this.leaving === page) this.leaving = undefined;
  }

  #put(path: string, args: PageArguments, how: Pick<PageOpening, 'entrance' | 'settle'>): OpenPage {
    const route = this.has(path) ? this.#routes[path] : undefined;
    if (!route) logWarn('PageStack', `No page has the path ${path}`);
    const isFirst = this.pages.length === 0;
    const page = new OpenPage({ path, args, route, isFirst, leaveStack: this.#close, ...how });
    this.pages.push(page);
    this.#updateTop();
    page.load();
    return page;
  }

  readonly #close = action((page: OpenPage, result: unknown): void => {
    const index = this.pages.indexOf(page);
    // The first page has nothing below it to come back to.
    if (index < 1) return;
    const closed = this.pages.splice(index);
    this.leaving = closed.at(-1);
    this.#updateTop();
    for (const each of closed.reverse()) {
      recordPageEvent('page-pop', each, this.top);
      each.end(each === page ? result : undefined);
    }
  });

  #updateTop(): void {
    for (const page of this.pages) page.onTop = page === this.top;
    if (this.leaving) this.leaving.onTop = false;
  }
}
