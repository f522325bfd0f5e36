import type { Unsubscribe } from '../../base/events';
import { logDebug } from '../../base/log';
import { pause, within } from '../../base/waiting';
import { bytesText, HIDDEN_BYTES, packetsText } from '../command/bytesText';
import { type Command, hasSecretArguments } from '../command/Command';
import { DeviceDisconnectedException, TavikParseException } from '../command/DeviceExceptions';
import { newPacketKey, type PacketCodec, splitIntoPackets } from '../command/PacketCodec';
import { linkFacts } from '../linkFacts';
import { crc16 } from '../protocol';
import { createRelayCodec } from './createCodec';
import type { Outcome } from './Outcome';
import type { Pace } from './Pace';
import { type ByteSource, inPieces } from './pieces';
import { Replies, type ReplyWait } from './Replies';
import { HEAD_START_MS, SendQueue } from './SendQueue';
import type { Recipient, Transport } from './transports/Transport';

/** A command as it goes on the wire. */
export interface Message {
  command: Command;
  code: number;
  args: ArrayLike<number>;
  /** Masks the packet with a random key; so it is unless told otherwise. */
  withKey?: boolean;
  /** For a sub-device, another codec than the controller's own. */
  codec?: PacketCodec | undefined;
  recipient?: Recipient | undefined;
  /** The controller answers even commands that ask for nothing, since it may refuse them. */
  isAnswered?: boolean;
}

export interface RequestOptions {
  timeoutMs: number;
  /** Sends it again whenever no answer has come for so long. */
  resendMs?: number | undefined;
  /** The pause before the first repetition. Each further one is twice as long, up to `resendMs`. */
  firstResendMs?: number | undefined;
  /** Ends the wait. */
  signal?: AbortSignal | undefined;
}

/** A command with data that streams behind it. */
export interface Transfer {
  command: Command;
  code: number;
  args: ArrayLike<number>;
  /** Masks the data, as it does commands. */
  withKey?: boolean;
  data: ByteSource;
  /** As announced to the controller. */
  totalLength: number;
  withCrc?: boolean;
  timeoutMs: number;
  onProgress?: ((sentBytes: number, totalBytes: number) => void) | undefined;
  /** Hears how long the controller took to acknowledge a block that had left. */
  onAnswer?: ((waitedMs: number) => void) | undefined;
  /** A transfer that waits gives way to a newer one of the same topic. */
  topic?: string | undefined;
}

/**
 * No sounds leave for so long after a change: in the middle of a drag, they would hold up its next
 * step.
 */
const SETTLING_MS = 150;

/** Controllers answer within a moment, if at all. */
const ANSWER_MS = 1000;

const DEFAULT_BLOCK_LENGTH = 1024;
const STREAM_PIECE_LENGTH = 4096;

/** An open transport with all that goes on over it: commands, their replies, streamed data. */
export class Connection {
  readonly transport: Transport;
  readonly codec: PacketCodec;
  readonly createRelayCodec = createRelayCodec;
  readonly #queue: SendQueue;
  readonly #replies = new Replies();
  /**
   * The end of the last request of each code. The next one waits for it: a reply doesn't tell which
   * of two requests it answers.
   */
  readonly #lastOfCode = new Map<number, Promise<unknown>>();
  /**
   * By code. A request that was sent twice may be answered twice; until this time, the next one
   * would take the second answer for its own.
   */
  readonly #clearAt = new Map<number, number>();
  readonly #stopListening: Unsubscribe;
  #settledAt = 0;
  #isTransferring = false;
  #isQuiet = false;
  #hasEnded = false;

  constructor(transport: Transport, codec: PacketCodec) {
    this.transport = transport;
    this.codec = codec;
    this.#queue = new SendQueue(transport.pauseMs, transport.keepsNewest);
    this.#stopListening = transport.onPacket((packet) => this.#receive(packet));
  }

  /** Has it change at the same moments as others; without a pace, by itself. */
  setPace(pace: Pace | undefined): void {
    this.#queue.pace = pace;
  }

  /**
   * Of messages that wait with the same topic, only the newest goes out; the others share what becomes
   * of it.
   */
  async send(message: Message, topic?: string): Promise<Outcome> {
    const { tellsArrival, bringsAnswers } = linkFacts[this.transport.kind];
    const { answer } = await this.#queue.add(async () => {
      const { code, codec = this.codec, isAnswered } = message;
      const answer =
        bringsAnswers && isAnswered
          ? this.#replies.outcomeOf(code, codec.readReply(code))
          : undefined;
      await this.#transmit(message, { topic });
      // Wrapped, so that the next message doesn't wait for the answer to this one.
      return { answer };
    }, topic);
    this.#settledAt = performance.now() + SETTLING_MS;
    const unanswered = tellsArrival ? 'taken' : 'unknown';
    if (!answer) return unanswered;
    const outcome = await within(ANSWER_MS, answer).catch(() => this.#replies.giveUp(message.code));
    return outcome === 'taken' || outcome === 'refused' ? outcome : unanswered;
  }

  /**
   * Sends at once or not at all: the sound of a moment is worth nothing later, and must not hold up
   * a change.
   */
  async sendPassing(message: Message): Promise<void> {
    if (performance.now() < this.#settledAt) return;
    const { passingPauseMs = this.transport.pauseMs } = this.transport;
    await this.#queue.pass(
      () => this.#transmit(message, { pauseMs: passingPauseMs }),
      passingPauseMs,
    );
  }

  /** Resolves with the payload of the reply. */
  request(message: Message, options: RequestOptions): Promise<Uint8Array> {
    const before = this.#lastOfCode.get(message.code) ?? Promise.resolve();
    const reply = before.then(async () => {
      await this.#replies.whole();
      const early = (this.#clearAt.get(message.code) ?? 0) - performance.now();
      if (early > 0) await pause(early);
      const send = () => this.#queue.add(() => this.#transmit(message, { isAsked: true }));
      return this.#exchange(message, options, send);
    });
    const ended = reply.catch(() => undefined);
    this.#lastOfCode.set(message.code, ended);
    return reply;
  }

  /** For controllers that tell the length of a block and acknowledge each. */
  transferInBlocks(transfer: Transfer): Promise<Uint8Array> {
    return this.#transfer(transfer, async (key) => {
      const { code, args, data, totalLength, withCrc, onProgress, onAnswer } = transfer;
      const exchange = async (packets: readonly Uint8Array[]) => {
        let leftAt = 0;
        const reply = await this.#exchange(transfer, transfer, async () => {
          await this.transport.send(packets, 0);
          leftAt = performance.now();
        });
        onAnswer?.(performance.now() - leftAt);
        return reply;
      };

      let reply = await exchange(this.codec.encode(code, key, args));
      const blockLength = blockLengthOf(reply);
      logDebug('Connection', `buffer size = ${blockLength}`);
      reply = new Uint8Array();
      let crc = crc16([]);
      let sent = 0;
      for await (const block of inPieces(data, blockLength)) {
        if (withCrc) crc = crc16(block, crc);
        const packets = splitIntoPackets(masked(block, key), this.codec.maxPacketSize);
        reply = await exchange(packets);
        sent += block.length;
        onProgress?.(sent, totalLength);
      }
      return withCrc ? exchange(this.codec.encode(code, key, masked(twoBytes(crc), key))) : reply;
    });
  }

  /**
   * For controllers that take all data as one long packet, and answer at its end. The host keeps the pause between
   * the pieces: a page that nobody looks at would take a second for each.
   */
  transferAsOne(transfer: Transfer, pauseMs: number): Promise<Uint8Array> {
    return this.#transfer(transfer, async (key) => {
      const { code, args, data, totalLength, withCrc, onProgress } = transfer;
      const wait = this.#expect(transfer);
      const send = async (packets: readonly Uint8Array[]) => {
        if (wait.answered) throw new TavikParseException('The controller answered too early');
        await wait.unlessRefused(this.transport.send(packets, pauseMs));
      };
      try {
        const declaredLength = args.length + totalLength + (withCrc ? 2 : 0);
        await send(this.codec.encode(code, key, args, declaredLength));
        let crc = crc16([]);
        let sent = 0;
        for await (const piece of inPieces(data, STREAM_PIECE_LENGTH)) {
          if (withCrc) crc = crc16(piece, crc);
          await send([masked(piece, key)]);
          sent += piece.length;
          onProgress?.(sent, totalLength);
        }
        if (withCrc) await send([masked(twoBytes(crc), key)]);
        return await within(transfer.timeoutMs, wait.reply);
      } finally {
        this.#forget(wait);
      }
    });
  }

  /** Somebody waits for what is said over it. */
  get isNeeded(): boolean {
    return this.#isTransferring || this.#replies.areAwaited;
  }

  /** To be called when the link has gone: all that wait for something get the error. */
  end(error: Error = new DeviceDisconnectedException()): void {
    if (this.#hasEnded) return;
    this.#hasEnded = true;
    this.#stopListening();
    this.#queue.end(error);
    this.#replies.end(error);
  }

  async close(): Promise<void> {
    this.end();
    await this.transport.close();
  }

  #transmit(
    message: Message,
    {
      pauseMs = this.transport.pauseMs,
      isAsked = false,
      topic,
    }: { pauseMs?: number; isAsked?: boolean; topic?: string | undefined } = {},
  ): Promise<void> {
    const { command, code, args, withKey = true, codec = this.codec, recipient } = message;
    const packets = codec.encode(code, withKey ? newPacketKey(codec.maskByte) : 0, args);
    // Over a radio, how a command was cut into packets tells why it didn't arrive.
    if (this.transport.mtu !== undefined) {
      const isSecret = hasSecretArguments(command);
      logDebug('Connection', `sent: ${isSecret ? HIDDEN_BYTES : packetsText(packets)}`);
    }
    return this.transport.send(packets, pauseMs, { recipient, isAsked, topic });
  }

  /** Nothing else may come between the packets of a transfer, since most have no header. */
  #transfer(
    { withKey = true, topic }: Transfer,
    run: (key: number) => Promise<Uint8Array>,
  ): Promise<Uint8Array> {
    const work = async () => {
      this.#isTransferring = true;
      this.#updateQuiet();
      try {
        // The queue starts a job this much before the controller is ready, since the host holds packets back for the
        // rest of the pause. The packets of a transfer leave at once, so they have to wait here: the controller would
        // lose the first one.
        await pause(HEAD_START_MS);
        return await run(withKey ? newPacketKey(this.codec.maskByte) : 0);
      } finally {
        this.#isTransferring = false;
        this.#updateQuiet();
      }
    };
    return this.#queue.add(work, topic, { isAlone: true });
  }

  /** The time-out counts from when the packets have left, however long they waited in the queue. */
  async #exchange(
    message: Pick<Message, 'command' | 'code' | 'codec'>,
    { timeoutMs, resendMs, firstResendMs = resendMs, signal }: RequestOptions,
    send: () => Promise<void>,
  ): Promise<Uint8Array> {
    signal?.throwIfAborted();
    let resending: ReturnType<typeof setTimeout> | undefined;
    const wait = this.#expect(message);
    const abort = () => wait.reject(signal?.reason);
    const sentAt: number[] = [];
    const sendAgain = () => {
      sentAt.push(performance.now());
      return send();
    };
    const sendEvery = (ms: number, mostMs: number) => {
      resending = setTimeout(() => {
        sendEvery(Math.min(2 * ms, mostMs), mostMs);
        sendAgain().catch(wait.reject);
      }, ms);
    };
    signal?.addEventListener('abort', abort);
    try {
      await wait.unlessRefused(sendAgain());
      if (resendMs && firstResendMs) sendEvery(firstResendMs, resendMs);
      const reply = await within(timeoutMs, wait.reply);
      const [first = 0, ...others] = sentAt;
      const last = others.at(-1);
      // The command was sent more than once, so more than one answer may come. The last takes no longer than the
      // first did.
      if (last !== undefined) this.#clearAt.set(message.code, last + performance.now() - first);
      return reply;
    } finally {
      clearTimeout(resending);
      signal?.removeEventListener('abort', abort);
      this.#forget(wait);
    }
  }

  #expect({ command, code, codec = this.codec }: Pick<Message, 'command' | 'code' | 'codec'>) {
    return this.#replies.expect(command, code, codec.readReply(code));
  }

  #forget(wait: ReplyWait): void {
    this.#replies.forget(wait);
    this.#updateQuiet();
  }

  #receive(packet: Uint8Array): void {
    const isSecret = this.#replies.isSecret(packet);
    logDebug('Connection', `received: ${isSecret ? HIDDEN_BYTES : bytesText(packet)}`);
    this.#replies.take(packet);
    this.#updateQuiet();
  }

  #updateQuiet(): void {
    const isQuiet = this.#isTransferring || this.#replies.areGoingOn;
    if (isQuiet === this.#isQuiet) return;
    this.#isQuiet = isQuiet;
    this.transport.setQuiet?.(isQuiet);
  }
}

function blockLengthOf(reply: Uint8Array): number {
  const [high = 0, low = 0] = reply;
  const length = reply.length >= 4 ? high * 256 + low : DEFAULT_BLOCK_LENGTH;
  if (length === 0) throw new TavikParseException('A block without length');
  return length;
}

function masked(bytes: Uint8Array, key: number): Uint8Array {
  return key === 0 ? bytes : bytes.map((byte) => byte ^ key);
}

function twoBytes(value: number): Uint8Array {
  return Uint8Array.of(value >> 8, value & 0xff);
}
