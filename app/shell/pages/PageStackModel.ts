import {
  action,
  makeAutoObservable,
  observable,
  observableRef,
  observableShallow,
  when,
} from 'mobx';
import { logWarn } from '../../base/log';
import type { Navigator } from '../Navigator';
import { closers } from './closeOnBack';
import { curtain } from './curtain';
import { OpenPage, type PageOpening } from './OpenPage';
import { homePage, type Page, type PageArguments } from './page';
import { recordPageEvent } from './pageEvents';
import type { PageLook, PageRoute } from './route';

/** The open pages, the one the user sees last. */
export class PageStackModel implements Navigator {
  readonly pages: OpenPage[] = [];
  /** The page that has just closed, while it is still seen going. */
  leaving: OpenPage | undefined = undefined;
  /** The page that leaves in this very moment. */
  #justLeft: OpenPage | undefined;
  /** Pages that open first show ways to the others as soon as those are known. */
  readonly #routes = observable.map<string, PageRoute>([], { deep: false });
  readonly #loadMore: () => Promise<readonly PageRoute[]>;
  #more: Promise<void> | undefined;

  /**
   * A later route replaces an earlier one of the same page. `loadMore` fetches the routes that the first page can do
   * without. It is called once the first page is shown, or sooner if another one is opened.
   */
  constructor(
    routes: readonly PageRoute[],
    loadMore: () => Promise<readonly PageRoute[]> = async () => [],
  ) {
    this.#addRoutes(routes);
    this.#loadMore = loadMore;
    makeAutoObservable(this, { pages: observableShallow, leaving: observableRef });
    this.untilPainted()
      .then(() => this.#findRoute(''))
      .catch((error) => logWarn('PageStack', `not all pages can be opened: ${error}`));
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

  has({ path }: Page<never, unknown>): boolean {
    return this.#routes.has(path);
  }

  lookOf({ path }: Page<never, unknown>): PageLook {
    return this.#routes.get(path) ?? {};
  }

  async prepare({ path }: Page<never, unknown>): Promise<unknown> {
    const route = this.#routes.get(path) ?? (await this.#findRoute(path));
    return route?.load();
  }

  open<Properties extends object, Result>(
    { path }: Page<Properties, Result>,
    ...[properties]: PageArguments<Properties>
  ): Promise<Result | undefined> {
    return new Promise((resolve) => {
      const below = this.top;
      const page = this.#put(path, properties ?? {}, {
        settle: (result) => resolve(result as Result | undefined),
      });
      recordPageEvent('page-push', page, below);
    });
  }

  replace<Properties extends object>(
    { path }: Page<Properties, unknown>,
    ...[properties]: PageArguments<Properties>
  ): void {
    this.#replaceTop(path, properties ?? {});
  }

  reopen(): void {
    if (this.top) this.#replaceTop(this.top.path, this.top.properties);
  }

  #replaceTop(path: string, properties: object): void {
    const replaced = this.pages.pop();
    if (replaced) replaced.exit = 'fade';
    this.leaving = replaced;
    const page = this.#put(path, properties, { entrance: 'fade', settle: () => undefined });
    recordPageEvent('page-replace', page, replaced);
    this.#awaitNext();
    replaced?.end(undefined);
  }

  pop(): void {
    this.top?.close();
  }

  popWhile(test: (path: string) => boolean): void {
    const last = this.pages.findLastIndex(({ path }) => !test(path));
    this.pages[Math.max(0, last) + 1]?.close();
  }

  popToHome(): void {
    this.popWhile((path) => path !== homePage.path);
    if (this.currentPath !== homePage.path) this.replace(homePage);
  }

  back(): void {
    this.top?.back();
  }

  async untilPainted(): Promise<void> {
    await when(() => this.top?.isPainted === true);
  }

  /** The page has gone from sight. */
  forget(page: OpenPage): void {
    if (this.leaving === page) this.leaving = undefined;
  }

  /** What opens at once moves over the page that leaves: nobody means to see the one below. */
  #awaitNext(): void {
    this.#justLeft = this.leaving;
    setTimeout(() => {
      this.#justLeft = undefined;
    });
  }

  #put(path: string, properties: object, how: Pick<PageOpening, 'entrance' | 'settle'>): OpenPage {
    if (this.#justLeft) this.#justLeft.exit = 'behind';
    const isFirst = this.pages.length === 0;
    const page: OpenPage = new OpenPage({
      path,
      properties,
      route: this.#routes.get(path),
      findRoute: () => this.#findRoute(path),
      isFirst,
      below: this.top,
      leaveStack: (result) => this.#close(page, result),
      ...(curtain.isUp && { entrance: 'behind' }),
      ...how,
    });
    this.pages.push(page);
    this.#updateTop();
    page.load();
    return page;
  }

  #addRoutes(routes: readonly PageRoute[]): void {
    this.#routes.merge(routes.map((route) => [route.path, route]));
  }

  async #findRoute(path: string): Promise<PageRoute | undefined> {
    this.#more ??= this.#loadMore().then((routes) => this.#addRoutes(routes));
    await this.#more;
    return this.#routes.get(path);
  }

  readonly #close = action((page: OpenPage, result: unknown): void => {
    const index = this.pages.indexOf(page);
    // The first page has nothing below it to come back to.
    if (index < 1) return;
    // A page may go by itself: its sheets would stand over the one below.
    for (const dismiss of closers.toReversed()) dismiss();
    const closed = this.pages.splice(index);
    this.leaving = closed.at(-1);
    this.#awaitNext();
    this.#updateTop();
    for (let each = closed.pop(); each; each = closed.pop()) {
      recordPageEvent('page-pop', each, closed.at(-1) ?? this.top);
      each.end(each === page ? result : undefined);
    }
  });

  #updateTop(): void {
    for (const page of this.pages) page.onTop = page === this.top;
    if (this.leaving) this.leaving.onTop = false;
  }
}
