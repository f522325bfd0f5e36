import { pause } from '../../base/waiting';
import type { Pace } from './Pace';

/**
 * A command leaves the page so long before the controller is ready for it. The host holds it back
 * for the rest of the pause: its clock is on time even while the page is busy drawing.
 */
export const HEAD_START_MS = 20;

/**
 * What one controller gets, one thing after the other. Of jobs that wait with the same topic, only
 * the newest runs, so that a slider stays ahead of a slow controller; jobs without a topic all run.
 */
export class SendQueue {
  /** Of the lights that change together with this one, if there are any. */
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

  /** `keepsNewest`: whoever sends for it puts a newer job in the place of one that hasn't left. */
  constructor(pauseMs: number, keepsNewest = false) {
    this.#pauseMs = pauseMs;
    this.#keepsNewest = keepsNewest;
  }

  /**
   * Settles as the job does, or as the one that takes its place. One that `isAlone` sends several packets that
   * belong together: what is newer waits for its end.
   */
  add<T>(run: () => Promise<T>, topic?: string, { isAlone = false } = {}): Promise<T> {
    if (this.#ended) return Promise.reject(this.#ended.error);
    const running = this.#running;
    const isNewer = !isAlone && topic !== undefined && running?.topic === topic;
    // Waiting here, it would miss the turn that the one before has got already.
    if (isNewer && this.#keepsNewest && !this.pace && this.#waiting.length === 0) {
      return running.followWith(run);
    }
    const job = this.#withdraw(topic) ?? new Job(topic);
    job.run = run;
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

  get #waitMs(): number {
    const ownMs = this.#readyAt - performance.now();
    return Math.max(ownMs, this.pace?.waitMs(this.#beat) ?? 0);
  }
}

class Job {
  readonly topic: string | undefined;
  readonly result: Promise<unknown>;
  run: () => Promise<unknown> = async () => undefined;
  resolve!: (value: unknown) => void;
  reject!: (error: unknown) => void;

  #newest: Promise<unknown> | undefined;

  constructor(topic: string | undefined) {
    this.topic = topic;
    this.result = new Promise((resolve, reject) => {
      this.resolve = resolve;
      this.reject = reject;
    });
  }

  /** Resolves when also the newest that followed has ended. */
  async runAll(): Promise<unknown> {
    let last = this.run();
    let value = await last;
    while (this.#newest && this.#newest !== last) {
      last = this.#newest;
      value = await last;
    }
    return value;
  }

  followWith<T>(run: () => Promise<T>): Promise<T> {
    const newest = run();
    this.#newest = newest;
    return newest;
  }
}
