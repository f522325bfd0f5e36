import { pause } from '../../base/waiting';

/**
 * What one controller gets, one thing after the other. Of jobs that wait and bear the same name,
 * only the newest runs, so that a slider stays ahead of a slow controller; jobs without a name all
 * run.
 */
export class SendQueue {
  readonly #pauseMs: number;
  #waiting: Job[] = [];
  #running: Job | undefined;
  #isWorking = false;
  #freeAt = 0;
  #ended: { error: Error } | undefined;

  constructor(pauseMs: number) {
    this.#pauseMs = pauseMs;
  }

  /** Settles as the job does, or as the one that takes its place. */
  add<T>(run: () => Promise<T>, replaces?: string): Promise<T> {
    if (this.#ended) return Promise.reject(this.#ended.error);
    const job = this.#withdraw(replaces) ?? new Job(replaces);
    job.run = run;
    // At the end even when it replaces another: what the user did last has to come last.
    this.#waiting.push(job);
    if (!this.#isWorking) void this.#work();
    return job.result as Promise<T>;
  }

  /** Nothing that waits will run any more, and nobody waits for what runs. */
  end(error: Error): void {
    this.#ended ??= { error };
    const waiting = this.#waiting;
    this.#waiting = [];
    this.#running?.reject(error);
    for (const job of waiting) job.reject(error);
  }

  #withdraw(name: string | undefined): Job | undefined {
    if (name === undefined) return undefined;
    const index = this.#waiting.findIndex((job) => job.name === name);
    return index < 0 ? undefined : this.#waiting.splice(index, 1)[0];
  }

  async #work(): Promise<void> {
    this.#isWorking = true;
    for (;;) {
      const early = this.#freeAt - performance.now();
      if (early > 0) await pause(early);
      const job = this.#waiting.shift();
      if (!job) break;
      this.#running = job;
      await job.run().then(job.resolve, job.reject);
      this.#running = undefined;
      this.#freeAt = performance.now() + this.#pauseMs;
    }
    this.#isWorking = false;
  }
}

class Job {
  readonly name: string | undefined;
  readonly result: Promise<unknown>;
  run: () => Promise<unknown> = async () => undefined;
  resolve!: (value: unknown) => void;
  reject!: (error: unknown) => void;

  constructor(name: string | undefined) {
    this.name = name;
    this.result = new Promise((resolve, reject) => {
      this.resolve = resolve;
      this.reject = reject;
    });
  }
}
