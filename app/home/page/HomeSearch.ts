import { type ObservableSet, observable, runInAction } from 'mobx';
import { madeOnce } from '../../base/madeOnce';
import type { DeviceScanner, Scan, ScanKind } from '../../device/discovery/DeviceScanner';

/** By then, lights that are there have answered, even if the first question got lost. */
const ANSWER_MS: Readonly<Record<ScanKind, number>> = { wifi: 2500, ble: 5000 };
/**
 * Only time in which the app could hear them counts. A phone that is busy, as all are while the app starts,
 * leaves out some of these steps; a single timer would be over before the answers that waited with it.
 */
const STEP_MS = 100;

const allKinds: readonly ScanKind[] = ['ble', 'wifi'];

/** What one page has heard holds on the next. */
const doneBy = madeOnce((_: DeviceScanner) => observable.set<ScanKind>());

/** The home page's search for the user's lights. Only after a while does its silence say something. */
export class HomeSearch {
  /** The searches that have had their time. */
  readonly #done: ObservableSet<ScanKind>;
  readonly #scanner: DeviceScanner;
  readonly #running = new Map<ScanKind, { scan: Scan; timer: ReturnType<typeof setInterval> }>();

  constructor(scanner: DeviceScanner) {
    this.#scanner = scanner;
    this.#done = doneBy(scanner);
  }

  start(kinds = allKinds): void {
    for (const kind of kinds) {
      if (this.#running.has(kind)) continue;
      let leftMs = ANSWER_MS[kind];
      const timer = setInterval(() => {
        leftMs -= STEP_MS;
        if (leftMs > 0) return;
        clearInterval(timer);
        runInAction(() => this.#done.add(kind));
      }, STEP_MS);
      this.#running.set(kind, { scan: this.#scanner.startScan('home', [kind]), timer });
    }
  }

  stop(kinds = allKinds): void {
    for (const kind of kinds) {
      const running = this.#running.get(kind);
      clearInterval(running?.timer);
      running?.scan.stop();
      this.#running.delete(kind);
    }
  }

  /** Whether a light that can be found in these ways, and wasn't, is really away. */
  hasAsked(kinds: readonly ScanKind[]): boolean {
    const open = kinds.filter((kind) => !this.#scanner.obstacleTo(kind));
    return kinds.length === 0 || (open.length > 0 && open.every((kind) => this.#done.has(kind)));
  }
}
