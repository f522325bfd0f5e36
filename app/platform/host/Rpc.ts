import { BluetoothError } from '../Bluetooth';
import { fromWire, toWire } from './wire';

// biome-ignore lint/suspicious/noExplicitAny: stands for functions of any shape
export type AnyFunction = (...args: any[]) => any;

/** Own functions by name; a name without one is refused. */
export type FindFunction = (name: string) => AnyFunction | undefined;

interface SentError {
  name: string;
  message: string;
  code?: string;
  details?: unknown;
}

/**
 * A call is [number, name, arguments], its answer [-number, value] or [-number, nothing, error].
 * What needs no answer has the number 0.
 */
type Message = [number, unknown?, unknown?];

function toSent(error: unknown): SentError {
  if (!(error instanceof Error)) return { name: 'Error', message: String(error) };
  const { name, message } = error;
  return error instanceof BluetoothError
    ? { name, message, code: error.code, details: error.details }
    : { name, message };
}

function fromSent({ name, message, code, details }: SentError): Error {
  if (name === 'BluetoothError') return new BluetoothError(code ?? '-1', message, details);
  const error = new Error(message);
  error.name = name;
  return error;
}

interface Pending {
  resolve: (value: unknown) => void;
  reject: (error: Error) => void;
}

/** One end of a connection over which both ends call each other's functions. */
export class Rpc<Remote> {
  readonly #send: (message: Uint8Array) => void;
  readonly #find: FindFunction;
  readonly #pending = new Map<number, Pending>();
  #lastCall = 0;
  #closed: Error | undefined;

  constructor(send: (message: Uint8Array) => void, find: FindFunction) {
    this.#send = send;
    this.#find = find;
  }

  call<Name extends keyof Remote & string>(
    name: Name,
    ...args: Remote[Name] extends AnyFunction ? Parameters<Remote[Name]> : never
  ): Remote[Name] extends AnyFunction ? ReturnType<Remote[Name]> : never {
    return this.callNamed(name, args) as never;
  }

  callNamed(name: string, args: readonly unknown[]): Promise<unknown> {
    return new Promise((resolve, reject) => {
      if (this.#closed) throw this.#closed;
      const call = ++this.#lastCall;
      this.#post([call, name, args]);
      this.#pending.set(call, { resolve, reject });
    });
  }

  /** Calls without asking for an answer. */
  tell<Name extends keyof Remote & string>(
    name: Name,
    ...args: Remote[Name] extends AnyFunction ? Parameters<Remote[Name]> : never
  ): void {
    if (!this.#closed) this.#post([0, name, args]);
  }

  receive(data: Uint8Array): void {
    const [number, second, third] = fromWire(data) as Message;
    if (number >= 0) {
      void this.#run(number, second as string, third as unknown[]);
      return;
    }
    const pending = this.#pending.get(-number);
    this.#pending.delete(-number);
    if (third) pending?.reject(fromSent(third as SentError));
    else pending?.resolve(second);
  }

  /** Every call that waits for an answer, and every later one, fails with the error. */
  close(error: Error): void {
    if (this.#closed) return;
    this.#closed = error;
    for (const { reject } of this.#pending.values()) reject(error);
    this.#pending.clear();
  }

  async #run(call: number, name: string, args: unknown[]): Promise<void> {
    let answer: Message;
    try {
      const run = this.#find(name);
      if (!run) throw new Error(`There is no "${name}" to call`);
      answer = [-call, await run(...args)];
    } catch (error) {
      // Without anyone waiting for the answer, the error is one that nobody caught.
      if (call === 0) throw error;
      answer = [-call, undefined, toSent(error)];
    }
    if (call !== 0 && !this.#closed) this.#post(answer);
  }

  #post(message: Message): void {
    this.#send(toWire(message));
  }
}
