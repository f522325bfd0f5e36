import { unlessAborted, within } from './waiting';

/** How much of something is done, from 0 to 1. */
export type TellProgress = (done: number) => void;

// biome-ignore lint/suspicious/noExplicitAny: each takes something of its own
export type Jobs = Readonly<Record<string, (input: any, tell: TellProgress) => unknown>>;

interface Order {
  job: string;
  input: unknown;
}

type Answer = { result: unknown } | { error: Error };
type Message = Answer | { done: number };

/** What is nearly done when nobody wants it any more costs less than a new worker. */
const ENDING_MS = 200;

/**
 * Work that takes long and gives an answer, done beside the page, one job after the other:
 *
 *     const frames = await workshop.do('record', { ... }, signal);
 *
 * A job needn't look after the signal: one that goes on ends with its worker.
 */
export class Workshop<Known extends Jobs> {
  readonly #startWorker: () => Worker;
  #worker: Worker | undefined;
  #last: Promise<unknown> = Promise.resolve();

  constructor(startWorker: () => Worker) {
    this.#startWorker = startWorker;
  }

  do<Name extends keyof Known & string>(
    job: Name,
    input: Parameters<Known[Name]>[0],
    signal = new AbortController().signal,
    tell: TellProgress = () => undefined,
  ): Promise<Awaited<ReturnType<Known[Name]>>> {
    const work = this.#last.then(() => {
      signal.throwIfAborted();
      return this.#run({ job, input }, signal, tell);
    });
    this.#last = work.catch(() => undefined);
    return unlessAborted(signal, work as Promise<Awaited<ReturnType<Known[Name]>>>);
  }

  async #run(order: Order, signal: AbortSignal, tell: TellProgress): Promise<unknown> {
    this.#worker ??= this.#startWorker();
    const answer = answerOf(this.#worker, tell);
    this.#worker.postMessage(order);
    try {
      await unlessAborted(signal, answer).catch(() => within(ENDING_MS, answer));
    } catch {
      this.#worker.terminate();
      this.#worker = undefined;
      signal.throwIfAborted();
    }
    const told = await answer;
    if ('error' in told) throw told.error;
    return told.result;
  }
}

function answerOf(worker: Worker, tell: TellProgress): Promise<Answer> {
  return new Promise((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<Message>) => {
      if ('done' in data) tell(data.done);
      else resolve(data);
    };
    worker.onerror = ({ message }) => reject(new Error(`The worker has failed: ${message}`));
  });
}

/** The page has enough to do with one picture after the other. */
const TELL_EVERY_MS = 50;

/** For the worker's side. What a job returns is given away, with the memory of its typed arrays. */
export function takeJobs(jobs: Jobs, page: Pick<Worker, 'postMessage' | 'onmessage'>): void {
  page.onmessage = async ({ data }: MessageEvent<Order>) => {
    try {
      let toldAt = Number.NEGATIVE_INFINITY;
      const tell = (done: number) => {
        const now = performance.now();
        if (now - toldAt < TELL_EVERY_MS) return;
        toldAt = now;
        page.postMessage({ done } satisfies Message);
      };
      const result = await jobs[data.job]?.(data.input, tell);
      page.postMessage({ result } satisfies Message, [...new Set(buffersIn(result))]);
    } catch (error) {
      const told = error instanceof Error ? error : new Error(String(error));
      page.postMessage({ error: told } satisfies Message);
    }
  };
}

function buffersIn(value: unknown): ArrayBuffer[] {
  if (ArrayBuffer.isView(value)) return [value.buffer as ArrayBuffer];
  return typeof value === 'object' && value ? Object.values(value).flatMap(buffersIn) : [];
}
