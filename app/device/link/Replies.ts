import { logDebug } from '../../base/log';
import { type Command, hasSecretReply } from '../command/Command';
import { DeviceDisconnectedException } from '../command/DeviceExceptions';
import type { ReplyReader } from '../command/PacketCodec';
import type { Outcome } from './Outcome';

/** Waits for one reply. To be made before the command is sent, or a quick reply would be missed. */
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
    // A refusal may come before anyone awaits the reply, and would count as an error that nobody
    // handles.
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

/** The last command with a certain code. It has arrived once the earlier ones with that code are answered, too. */
interface Unanswered {
  /** A reader for each answer that is still to come. */
  readonly readers: ReplyReader[];
  readonly end: (outcome: Outcome) => void;
}

/** Hands the replies of a controller to those who wait for them. */
export class Replies {
  readonly #waits = new Set<ReplyWait>();
  /** By the code of the command. */
  readonly #unanswered = new Map<number, Unanswered>();
  readonly #secretCodes = new Set<number>();
  #ended: Error | undefined;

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

  /**
   * Of a command that is about to leave over a link that brings answers. They don't tell which of two commands
   * they are for: what becomes of the earlier one stays unknown.
   */
  outcomeOf(code: number, reader: ReplyReader): Promise<Outcome> {
    const { readers = [], end: endEarlier } = this.#unanswered.get(code) ?? {};
    endEarlier?.('unknown');
    return new Promise((end) => {
      this.#unanswered.set(code, { readers: [...readers, reader], end });
    });
  }

  /** No answer comes any more to what was sent with this code. */
  giveUp(code: number): void {
    this.#unanswered.get(code)?.end('unknown');
    this.#unanswered.delete(code);
  }

  take(packet: Uint8Array): void {
    for (const wait of this.#waits) wait.take(packet);
    for (const [code, { readers, end }] of this.#unanswered) {
      let outcome: Outcome = 'taken';
      try {
        if (!readers[0]?.take(packet)) continue;
      } catch (error) {
        logDebug('Connection', `refused: ${error}`);
        outcome = 'refused';
      }
      readers.shift();
      if (readers.length > 0) continue;
      end(outcome);
      this.#unanswered.delete(code);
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

  get areAwaited(): boolean {
    return this.#waits.size > 0;
  }

  /** Part of a reply has come: the next packet continues it, whatever it holds. */
  get areGoingOn(): boolean {
    return this.#goingOn !== undefined;
  }

  async whole(): Promise<void> {
    for (let wait = this.#goingOn; wait; wait = this.#goingOn) {
      await wait.reply.catch(() => undefined);
    }
  }

  /** To be called when the link has gone: all that wait for a reply get the error. */
  end(error: Error): void {
    this.#ended = error;
    for (const wait of this.#waits) wait.reject(error);
    for (const { end } of this.#unanswered.values()) end('unknown');
  }

  get #goingOn(): ReplyWait | undefined {
    return [...this.#waits].find(({ reader }) => reader.claimsNext);
  }
}
