import { pause } from '../../base/waiting';
import type { Pace } from './Pace';

/**
 * A job leaves the page this long before the controller is ready. The host holds it back for the rest of the pause:
 * its clock is on time even while the page is busy drawing.
 */
export const HEAD_START_MS = 20;

/**
 * What one controller gets, one thing after the other. Of jobs that wait with the same topic, only
 * the newest runs, so that a slider stays ahead of a slow controller; jobs without a topic all run.
 *
 * The newest also wins in two other places, which do something else:
 * - `Spacing` in the host keeps the pause by a clock that is on time while the page draws. Over Wi-Fi, what
 *   waits there gives way to what is newer.
 * - `SentChanges` remembers what has left, until the light's report confirms it.
 *
 * One line for all was tried. With the pause kept only here, a slow phone sent every 98 ms instead of 80. With
 * the pause kept only in the host, and nothing replaced there, 19 of 20 drags had ended on the light after 134 ms
 * instead of 56. So it would be in a mesh, whose messages are encrypted and numbered before they leave the page.
 */
export class SendQueue {
  /** The pace of the lights that change together with this one, if there are any. */
  pace: Pace | undefined;
  readonly #pauseMs: number;
  readonly #keepsNewest: boolean;
  #waiting: Job[] = [];
  #running: Job | undefined;
  /** Something runs, or will as soon as the controller is ready for it. */
  #isBusy = false;
  #readyAt = 0;
  #beat = 0;
  #mayPassAt = 0;
  #ended: { error: Error } | undefined;

  /** With `keepsNewest`, the host puts a newer job in the place of one that hasn't left yet. */
  constructor(pauseMs: number, keepsNewest = false) {
    this.#pauseMs = pauseMs;
    this.#keepsNewest = keepsNewest;
  }

  /**
   * Settles as the job does, or as the newer job that takes its place. A job that `isAlone` sends several packets
   * that belong together: newer ones wait for its end.
   */
  add<T>(run: () => Promise<T>, topic?: string, { isAlone = false } = {}): Promise<T> {
    if (this.#ended) return Promise.reject(this.#ended.error);
    const running = this.#running;
    const isNewer = !isAlone && topic !== undefined && running?.topic === topic;
    // The job before has got its turn, but hasn't left the host. Waiting here, this one would miss that turn.
    if (isNewer && this.#handsOver && this.#waiting.length === 0) {
      const newest = run();
      running.sending = newest;
      return newest;
    }
    const job = this.#withdraw(topic) ?? new Job(topic);
    job.run = run;
    job.isAlone = isAlone;
    // At the end even when it replaces another: what the user did last has to come last.
    this.#waiting.push(job);
    if (!this.#isBusy) void this.#work();
    return job.result as Promise<T>;
  }

  /**
   * For what is worth nothing later, such as the sound of this moment: runs at once, or not at all
   * while anything else runs or waits, or when the last one ran less than `everyMs` ago.
   */
  async pass(run: () => Promise<unknown>, everyMs: number): Promise<void> {
    if (this.#ended || this.#isBusy || performance.now() < this.#mayPassAt) return;
    this.#isBusy = true;
    try {
      await run();
    } finally {
      this.#mayPassAt = performance.now() + everyMs;
      this.#rest();
      void this.#work();
    }
  }

  /** Nothing that waits will run any more, and nobody waits for what runs. */
  end(error: Error): void {
    this.#ended ??= { error };
    const waiting = this.#waiting;
    this.#waiting = [];
    this.#running?.reject(error);
    for (const job of waiting) job.reject(error);
  }

  #withdraw(topic: string | undefined): Job | undefined {
    if (topic === undefined) return undefined;
    const index = this.#waiting.findIndex((job) => job.topic === topic);
    return index < 0 ? undefined : this.#waiting.splice(index, 1)[0];
  }

  async #work(): Promise<void> {
    this.#isBusy = true;
    for (;;) {
      while (this.#waiting.length > 0 && this.#waitMs > 0) await pause(this.#waitMs);
      const job = this.#waiting.shift();
      if (!job) break;
      this.#running = job;
      this.#beat = this.pace?.join(this.#beat) ?? 0;
      try {
        job.resolve(await job.runAll());
      } catch (error) {
        job.reject(error);
      }
      this.#running = undefined;
      this.#rest();
    }
    this.#isBusy = false;
  }

  #rest(): void {
    this.#readyAt = performance.now() + this.#pauseMs - HEAD_START_MS;
    this.pace?.waitFor(this.#readyAt);
  }

  /** Not for lights that change together: they wait here for each other. */
  get #handsOver(): boolean {
    return this.#keepsNewest && !this.pace;
  }

  get #waitMs(): number {
    // A single job can wait in the host and still be replaced there. Of several, only the first could, so they wait
    // here.
    const [next, ...others] = this.#waiting;
    if (this.#handsOver && others.length === 0 && !next?.isAlone) return 0;
    const ownMs = this.#readyAt - performance.now();
    return Math.max(ownMs, this.pace?.waitMs(this.#beat) ?? 0);
  }
}

class Job {
  readonly topic: string | undefined;
  readonly result: Promise<unknown>;
  run: () => Promise<unknown> = async () => undefined;
  isAlone = false;
  /** The newest that it has handed over. */
  sending: Promise<unknown> | undefined;
  resolve!: (value: unknown) => void;
  reject!: (error: unknown) => void;

  constructor(topic: string | undefined) {
    this.topic = topic;
    this.result = new Promise((resolve, reject) => {
      this.resolve = resolve;
      this.reject = reject;
    });
  }

  /** Resolves when also the newest that followed has ended. */
  async runAll(): Promise<unknown> {
    let value: unknown;
    this.sending = this.run();
    for (let ended: Promise<unknown> | undefined; ended !== this.sending; ) {
      ended = this.sending;
      value = await ended;
    }
    return value;
  }
}
