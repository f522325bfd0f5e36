import { action, makeAutoObservable, observableShallow } from 'mobx';
import { logWarn } from '../log';
import type { Navigator, PageArguments, RouteTable } from '../Navigator';
import { closers } from './closeOnBack';
import { OpenPage } from './OpenPage';

export const homePath = '/home';

/** The open pages, the one the user sees last. */
export class PageStackModel implements Navigator {
  readonly pages: OpenPage[] = [];
  readonly #routes: RouteTable;

  constructor(routes: RouteTable) {
    this.#routes = routes;
    makeAutoObservable(this, { pages: observableShallow });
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

  push<Result = void>(path: string, args: PageArguments = {}): Promise<Result | undefined> {
    return new Promise((resolve) => {
      this.#put(path, args, (result) => resolve(result as Result | undefined));
    });
  }

  replace(path: string, args: PageArguments = {}): void {
    const replaced = this.pages.pop();
    this.#put(path, args, () => undefined);
    replaced?.end(undefined);
  }

  pop(result?: unknown): void {
    this.top?.close(result);
  }

  popWhile(test: (path: string) => boolean): void {
    while (this.pages.length > 1 && this.top && test(this.top.path)) this.top.close();
  }

  popToHome(): void {
    this.popWhile((path) => path !== homePath);
    if (this.currentPath !== homePath) this.replace(homePath);
  }

  back(): void {
    this.top?.back();
  }

  #put(path: string, args: PageArguments, settle: (result: unknown) => void): void {
    const route = Object.hasOwn(this.#routes, path) ? this.#routes[path] : undefined;
    if (!route) logWarn('PageStack', `No page has the path ${path}`);
    const page = new OpenPage(path, args, route, this.#close, settle);
    this.pages.push(page);
    this.#updateTop();
    page.load();
  }

  readonly #close = action((page: OpenPage, result: unknown): void => {
    const index = this.pages.indexOf(page);
    // The first page has nothing below it to come back to.
    if (index < 1) return;
    const closed = this.pages.splice(index);
    this.#updateTop();
    for (const each of closed.reverse()) each.end(each === page ? result : undefined);
  });

  #updateTop(): void {
    for (const page of this.pages) page.onTop = page === this.top;
  }
}
