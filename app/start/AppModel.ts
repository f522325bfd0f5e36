import {
  compareStructural,
  makeObservable,
  observable,
  observableRef,
  reaction,
  runInAction,
  when,
} from 'mobx';
import { logError, logInfo } from '../base/log';
import { reloadApp } from '../common/code/reloadApp';
import type { HostConnection } from '../platform/host/connectToHost';
import type { HostState } from '../platform/host/HostLink';
import type { AppModule } from '../shell/AppModule';
import { closers } from '../shell/pages/closeOnBack';
import type { PageStackModel } from '../shell/pages/PageStackModel';
import { preference } from '../shell/preferences';
import type { Services } from '../shell/services';
import { StoredListsService } from '../store/StoredLists';
import { lightHomeRoutes } from './lightHomes';
import { openFirstPage } from './openFirstPage';
import { startUp } from './startUp';

/** Until then the launch screen shows that something is going on. */
const PATIENCE_MS = 5000;

/** Hosts run for months, and the page starts several times a day. */
const toldProblems = preference('app:told_problems', 'strings', []);

/** The app from its launch screen on: its pages once it runs, and its connection to the host. */
export class AppModel {
  pages: PageStackModel | undefined = undefined;
  hasFailed = false;
  /** The start takes longer than people wait without a word. */
  isLate = false;
  /** What went wrong in a start that succeeded all the same, and wasn't told yet. */
  hostProblems: readonly string[] = [];
  failedParts: readonly string[] = [];

  readonly #host: HostConnection;
  readonly #reload: () => void;

  constructor(host: HostConnection, reload: () => void = reloadApp) {
    this.#host = host;
    this.#reload = reload;
    makeObservable(this, {
      pages: observableRef,
      hasFailed: observable,
      isLate: observable,
      hostProblems: observableRef,
      failedParts: observableRef,
    });
    reaction(
      () => this.hostState,
      (state) => logInfo('AppModel', `the host is ${state}`),
    );
  }

  get hostState(): HostState {
    return this.#host.link.state;
  }

  /** The app can't start, or not yet: the host doesn't answer. Over a slow network, it is only late. */
  get isStuck(): boolean {
    return this.hasFailed || (this.isLate && this.hostState !== 'connected');
  }

  /** There is something to see: the launch screen can go. */
  get isShowing(): boolean {
    return (
      this.pages?.top?.isReady || this.isStuck || ['replaced', 'full'].includes(this.hostState)
    );
  }

  async start(modules: readonly AppModule[], services: Services): Promise<void> {
    const impatience = setTimeout(() => {
      runInAction(() => {
        this.isLate = true;
      });
    }, PATIENCE_MS);
    try {
      const { platform, problems } = await this.#host.ready;
      logInfo('AppModel', `version ${platform.phone.appVersion} starts`);
      const stopWatching = this.#reloadWhenBack();
      const { pages, failedParts } = await startUp(platform, modules, services);
      const lists = services.get(StoredListsService).ensureLoaded();
      await openFirstPage(pages, lists);
      runInAction(() => {
        this.pages = pages;
        this.hostProblems = untold(problems);
        this.failedParts = failedParts;
        this.isLate = false;
      });
      clearTimeout(impatience);
      await lists;
      stopWatching();
    } catch (error) {
      logError('AppModel', error);
      runInAction(() => {
        this.hasFailed = !this.pages;
      });
    } finally {
      clearTimeout(impatience);
    }
  }

  /**
   * A piece of code got lost on its way, as the host went. Browsers don't ask for it again until the app
   * starts anew, which it does as soon as that disturbs nobody.
   */
  missCode(): void {
    this.#reloadWhenBack();
  }

  /** What a start has asked for in vain, nobody asks for a second time. */
  #reloadWhenBack(): () => void {
    let wasGone = false;
    return when(() => {
      wasGone ||= this.hostState !== 'connected';
      return wasGone && this.hostState === 'connected' && !this.#isInUse;
    }, this.#reload);
  }

  /** Somebody may be in the middle of something. To the page of a light, the new start leads back. */
  get #isInUse(): boolean {
    if (closers.length > 0) return true;
    const { top, depth = 0 } = this.pages ?? {};
    const isAtLight = depth === 1 && lightHomeRoutes.some(({ path }) => path === top?.path);
    return depth > 0 && !isAtLight && !top?.loadFailed && !top?.lacksPart;
  }
}

function untold(problems: readonly string[]): string[] {
  const told = toldProblems.get();
  if (!compareStructural(told, problems)) {
    toldProblems.set([...problems]).catch((error) => logError('AppModel', error));
  }
  return problems.filter((problem) => !told.includes(problem));
}
