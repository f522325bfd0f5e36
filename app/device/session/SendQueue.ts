interface Job {
  run: () => Promise<unknown>;
  replaces: string | undefined;
  resolve: (value: unknown) => void;
  reject: (error: unknown) => void;
}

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

  /** Settles as the job does, or as the one that has taken its place. */
  add<T>(run: () => Promise<T>, replaces?: string): Promise<T> {
    return new Promise<T>((resolve, reject) => {
      if (this.#ended) {
        reject(this.#ended.error);
        return;
      }
      const job: Job = { run, replaces, resolve: resolve as Job['resolve'], reject };
      this.#takePlaceOfOlder(job);
      // At the end even when it replaces another: what the user did last has to come last.
      this.#waiting.push(job);
      if (!this.#isWorking) void this.#work();
    });
  }

  /** Nothing that waits will run any more, and nobody waits for what runs. */
  end(error: Error): void {
    this.#ended ??= { error };
    const waiting = this.#waiting;
    this.#waiting = [];
    this.#running?.reject(error);
    for (const job of waiting) job.reject(error);
  }

  #takePlaceOfOlder(job: Job): void {
    if (job.replaces === undefined) return;
    const older = this.#waiting.findIndex(({ replaces }) => replaces === job.replaces);
    if (older < 0) return;
    const [replaced] = this.#waiting.splice(older, 1) as [Job];
    const { resolve, reject } = job;
    job.resolve = (value) => {
      replaced.resolve(value);
      resolve(value);
    };
    job.reject = (error) => {
      replaced.reject(error);
      reject(error);
    };
  }

  async #work(): Promise<void> {
    this.#isWorking = true;
    for (;;) {
      const early = this.#freeAt - performance.now();
      if (early > 0) await new Promise((resolve) => setTimeout(resolve, early));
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
