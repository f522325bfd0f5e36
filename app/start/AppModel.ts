import { makeObservable, observable, observableRef, runInAction } from 'mobx';
import type { HostConnection } from '../platform/host/connectToHost';
import type { HostState } from '../platform/host/HostLink';
import type { AppModule } from '../shell/AppModule';
import { logError } from '../shell/log';
import type { PageStackModel } from '../shell/pages/PageStackModel';
import type { Services } from '../shell/services';
import { openFirstPage } from './openFirstPage';
import { startUp } from './startUp';

/** Until then the launch screen shows that something is going on. */
const PATIENCE_MS = 5000;

/** The app from its launch screen on: its pages once it runs, and its connection to the host. */
export class AppModel {
  pages: PageStackModel | undefined = undefined;
  /** The app can't start, or not yet: the host doesn't answer. */
  isStuck = false;
  /** What went wrong in a start that succeeded all the same. */
  hostProblems: readonly string[] = [];
  failedParts: readonly string[] = [];

  readonly #host: HostConnection;

  constructor(host: HostConnection) {
    this.#host = host;
    makeObservable(this, {
      pages: observableRef,
      isStuck: observable,
      hostProblems: observableRef,
      failedParts: observableRef,
    });
  }

  get hostState(): HostState {
    return this.#host.link.state;
  }

  /** There is something to see: the launch screen can go. */
  get isShowing(): boolean {
    const page = this.pages?.top;
    const isPageReady = page && (page.content || page.loadFailed || !page.route);
    return Boolean(isPageReady) || this.isStuck || this.hostState === 'replaced';
  }

  takeOver(): void {
    this.#host.link.takeOver();
  }

  async start(modules: readonly AppModule[], services: Services): Promise<void> {
    const impatience = setTimeout(() => this.#setStuck(true), PATIENCE_MS);
    try {
      const { platform, problems } = await this.#host.ready;
      clearTimeout(impatience);
      const { pages, failedParts } = await startUp(platform, modules, services);
      openFirstPage(pages);
      runInAction(() => {
        this.pages = pages;
        this.hostProblems = problems;
        this.failedParts = failedParts;
        this.isStuck = false;
      });
    } catch (error) {
      logError('AppModel', error);
      this.#setStuck(true);
    } finally {
      clearTimeout(impatience);
    }
  }

  #setStuck(isStuck: boolean): void {
    runInAction(() => {
      this.isStuck = isStuck;
    });
  }
}
