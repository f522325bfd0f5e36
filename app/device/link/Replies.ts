import { logDebug } from '../../base/log';
import { type Command, hasSecretReply } from '../command/Command';
import { DeviceDisconnectedException } from '../command/DeviceExceptions';
import type { ReplyReader } from '../command/PacketCodec';

/** Waits for one reply, from before its command is sent. */
export class ReplyWait {
  readonly command: Command;
  readonly reader: ReplyReader;
  readonly reply: Promise<Uint8Array>;
  resolve!: (reply: Uint8Array) => void;
  reject!: (error: unknown) => void;
  answered = false;

  constructor(command: Command, reader: ReplyReader) {
    this.command = command;
    this.reader = reader;
    this.reply = new Promise((resolve, reject) => {
      this.resolve = resolve;
      this.reject = reject;
    });
    // A refusal may come before anyone looks at it.
    this.reply.catch(() => undefined);
  }

  take(packet: Uint8Array): void {
    try {
      const reply = this.reader.take(packet);
      if (!reply) return;
      this.answered = true;
      this.resolve(reply);
    } catch (error) {
      this.reject(error);
    }
  }

  /** Gives up the work as soon as the reply is a failure. */
  unlessRefused<T>(work: Promise<T>): Promise<T> {
    const refused = new Promise<never>((_, reject) => this.reply.catch(reject));
    return Promise.race([work, refused]);
  }
}

/** What a controller says, and who waits for it. */
export class Replies {
  readonly #waits = new Set<ReplyWait>();
  /** By the code of the command that they may refuse. */
  readonly #unawaited = new Map<number, { reader: ReplyReader; onRefused: () => void }>();
  readonly #secretCodes = new Set<number>();
  #ended: DeviceDisconnectedException | undefined;

  /** Until `forget` is called. */
  expect(command: Command, code: number, reader: ReplyReader): ReplyWait {
    const wait = new ReplyWait(command, reader);
    if (hasSecretReply(command)) this.#secretCodes.add(code);
    if (this.#ended) wait.reject(this.#ended);
    this.#waits.add(wait);
    return wait;
  }

  forget(wait: ReplyWait): void {
    this.#waits.delete(wait);
    wait.reject(new DeviceDisconnectedException());
  }

  /** Nobody waits for the answer to most commands; it only matters if it is a refusal. */
  heedRefusal(code: number, reader: ReplyReader, onRefused: () => void): void {
    this.#unawaited.set(code, { reader, onRefused });
  }

  take(packet: Uint8Array): void {
    for (const wait of this.#waits) wait.take(packet);
    for (const [code, { reader, onRefused }] of this.#unawaited) {
      try {
        if (reader.take(packet)) this.#unawaited.delete(code);
      } catch (error) {
        logDebug('Connection', `refused: ${error}`);
        this.#unawaited.delete(code);
        onRefused();
      }
    }
  }

  /** Also when the reply comes after everyone has given up on it. */
  isSecret(packet: Uint8Array): boolean {
    const codes = [packet[1], packet[7]];
    return (
      codes.some((code) => code !== undefined && this.#secretCodes.has(code)) ||
      [...this.#waits].some(({ command }) => hasSecretReply(command))
    );
  }

  /** One has come in part: the next packet continues it, whatever it holds. */
  get areGoingOn(): boolean {
    return this.#goingOn !== undefined;
  }

  async whole(): Promise<void> {
    for (let wait = this.#goingOn; wait; wait = this.#goingOn) {
      await wait.reply.catch(() => undefined);
    }
  }

  /** The link has gone: whoever waits for anything gets the error. */
  end(error: DeviceDisconnectedException): void {
    this.#ended = error;
    for (const wait of this.#waits) wait.reject(error);
  }

  get #goingOn(): ReplyWait | undefined {
    return [...this.#waits].find(({ reader }) => reader.claimsNext);
  }
}
