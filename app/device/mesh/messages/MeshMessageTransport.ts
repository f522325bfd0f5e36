import { hexOf } from '../../../base/digits';
import { Emitter } from '../../../base/Emitter';
import { logDebug } from '../../../base/log';
import { pause, TimeoutException, unlessAborted, within } from '../../../base/waiting';
import { MicMismatchException } from '../aesCcm';
import { type AccessPdu, decodeAccessPdu, encodeAccessPdu } from '../layers/access';
import type { ExtendedLayerPdu } from '../layers/ExtendedLayerPdu';
import { isUnicast } from '../layers/ExtendedLayerPdu';
import {
  acknowledgmentPdu,
  calcTransportLayerSeqNumber,
  type LowerTransportAccessPdu,
  type LowerTransportPdu,
  logFirstNumber,
  logSegment,
  readAcknowledgment,
  reassemble,
  segmentMessage,
} from '../layers/lowerTransport';
import { decodeNetworkPdu, encodeNetworkPdu } from '../layers/network';
import type { ProxyPdu } from '../layers/proxy';
import { decryptMessage, encryptMessage, type MessageKey } from '../layers/upperTransport';
import type { MeshManager, Sender } from '../network/MeshManager';
import { commandKeyOf, nodeAt, primaryKeyOf } from '../network/MeshNetWork';
import { HeardNumbers } from './HeardNumbers';
import { addressText, messageText, valuesText } from './messageText';
import type { ProxyBearer } from './ProxyBearer';
import { SegmentedMessageCollector, type SegmentPdu } from './SegmentedMessageCollector';

export interface MeshMessage extends AccessPdu {
  readonly dst: number;
  /** Encrypted with the light's own key: so lights take settings of their place in the network. */
  readonly isForDevice?: boolean;
  /** The key to use if another light than the known one is meant at this address. */
  readonly deviceKey?: Uint8Array;
  /**
   * Recognizes the light's answer to this message. Once there is one, the message has arrived, even if the light's
   * acknowledgment of it got lost.
   */
  readonly isAnsweredBy?: (received: AccessPdu) => boolean;
}

export interface ReceivedMessage extends AccessPdu {
  readonly src: number;
}

const TAG = 'MeshMessageTransport';

/** For messages by which phones and lights tell each other what has arrived. */
const CONTROL_TTL = 5;
const ANSWER_MS = 5000;
/**
 * Where the radio loses every tenth packet, even four questions now and then get no answer. So this is repeated
 * often.
 */
const ASK_AGAIN_MS = 700;

/**
 * How often a message is sent again. The pause before that is short at first, since most lights answer much sooner
 * than those at the other end of the garden.
 */
const REPEATS = 6;
const FIRST_REPEAT_MS = 120;

/** How many long messages are remembered after they have come: their senders may not know yet, and repeat segments. */
const MOST_COLLECTED = 40;

/** What it takes to speak with a light. */
export type MeshMessages = Pick<MeshMessageTransport, 'send' | 'ask'>;

/** Sends and gets messages of the mesh, through whichever light the phone is connected to. */
export class MeshMessageTransport {
  readonly #manager: MeshManager;
  readonly #bearer: ProxyBearer;
  readonly #messages = new Emitter<ReceivedMessage>();
  readonly onMessage = this.#messages.on.bind(this.#messages);
  readonly #heard: HeardNumbers;
  /** Long messages by sender and first sequence number, the newest last. */
  readonly #collectors = new Map<string, SegmentedMessageCollector>();
  /** By message, who is waiting to hear which of its segments have arrived. */
  readonly #acknowledged = new Map<string, (blockAck: number) => void>();
  /** The number with which the last long message to a group began. */
  #newestToGroup = -1;
  readonly #stopListening: () => void;

  constructor(manager: MeshManager, bearer: ProxyBearer) {
    this.#manager = manager;
    this.#heard = new HeardNumbers(manager.heard);
    this.#bearer = bearer;
    this.#stopListening = bearer.onProxyPdu((pdu) => this.#takeProxyPdu(pdu));
  }

  end(): void {
    this.#stopListening();
    for (const [src, number] of this.#heard.highest) {
      const { heard } = this.#manager;
      heard.set(src, Math.max(number, heard.get(src) ?? 0));
    }
    for (const collector of this.#collectors.values()) collector.end();
  }

  /** For a visitor whose visit may be given up: once the signal is aborted, nothing more is sent. */
  until(signal: AbortSignal | undefined): MeshMessages {
    return {
      send: async (message) => {
        signal?.throwIfAborted();
        await this.send(message);
      },
      ask: (message, read) => this.ask(message, read, signal),
    };
  }

  /**
   * Resolves when the message has left. A message in segments has then arrived, unless it is for a group: members
   * don't acknowledge segments.
   */
  async send(message: MeshMessage): Promise<void> {
    for (let attempt = 0; attempt <= REPEATS; attempt += 1) {
      if (await this.#sendOnce(message)) return;
    }
    throw new TimeoutException((REPEATS + 1) * FIRST_REPEAT_MS);
  }

  /** False if the message hasn't arrived, as far as lights say so. */
  async #sendOnce(message: MeshMessage): Promise<boolean> {
    const { dst } = message;
    const { ivIndex } = this.#manager.network;
    const sender = await this.#manager.nextSender();
    const place = { dst, ivIndex, src: sender.src, seq: sender.seq };
    logDebug(TAG, `    send[${wayText(sender.src, '->', dst)}] ${messageText(message)}`);
    const { key, aid } = this.#keyFor(message);
    const encrypted = encryptMessage(encodeAccessPdu(message), key, place);
    const segments = segmentMessage(encrypted, { seq: sender.seq, aid });
    const isLong = segments.length > 1;
    if (isLong && isUnicast(dst)) return this.#sendUntilTaken(segments, message, sender);
    if (isLong) this.#newestToGroup = sender.seq;
    await this.#sendAll(segments, dst, sender);
    return true;
  }

  /**
   * Sends a message and waits for its answer. Either may get lost, so the message is repeated until the answer is
   * there.
   */
  async ask<Answer>(
    message: MeshMessage,
    read: (answer: ReceivedMessage) => Answer | undefined,
    signal?: AbortSignal,
  ): Promise<Answer> {
    signal?.throwIfAborted();
    const ending = new AbortController();
    const answer = new Promise<Answer>((resolve) => {
      const stop = this.onMessage((received) => {
        const found = this.#isFrom(message.dst, received.src) ? read(received) : undefined;
        if (found !== undefined) resolve(found);
      });
      ending.signal.addEventListener('abort', stop);
    });
    const sendAgain = async (): Promise<never> => {
      for (;;) {
        await this.send(message);
        await pause(ASK_AGAIN_MS, ending.signal);
      }
    };
    try {
      const asked = within(ANSWER_MS, Promise.race([answer, sendAgain()]));
      return await (signal ? unlessAborted(signal, asked) : asked);
    } finally {
      ending.abort();
    }
  }

  /** A light may answer with any of its addresses. */
  #isFrom(asked: number, src: number): boolean {
    const node = nodeAt(this.#manager.network, asked);
    return src === asked || (node !== undefined && node === nodeAt(this.#manager.network, src));
  }

  #keyFor({ dst, isForDevice, deviceKey }: MeshMessage): {
    key: MessageKey;
    aid: number | undefined;
  } {
    const { network } = this.#manager;
    if (!isForDevice) {
      const { key, aid } = commandKeyOf(network);
      return { key: { key, type: 'application' }, aid };
    }
    const key = deviceKey ?? nodeAt(network, dst)?.deviceKey;
    if (!key) throw new Error(`Can't found a node with unicast address ${addressText(dst)}`);
    return { key: { key, type: 'device' }, aid: undefined };
  }

  async #sendAll(
    segments: readonly LowerTransportAccessPdu[],
    dst: number,
    first?: Sender,
  ): Promise<void> {
    let sender = first;
    for (const segment of segments) {
      sender ??= await this.#manager.nextSender();
      logSegment(segment, sender.seq);
      await this.#sendPdu(segment, dst, sender);
      sender = undefined;
    }
  }

  /**
   * Repeats the segments that the light hasn't got, each time with new sequence numbers. False if that is in vain: a
   * light collects only the newest long message of each sender, and has heard one for its group meanwhile.
   */
  async #sendUntilTaken(
    segments: readonly LowerTransportAccessPdu[],
    { dst, isAnsweredBy = () => false }: MeshMessage,
    first: Sender,
  ): Promise<boolean> {
    const { seqZero = 0 } = segments[0]?.segment ?? {};
    const longestMs = 200 + 50 * first.ttl;
    const name = `${dst} ${seqZero}`;
    let missing = segments;
    let isRefused = false;
    let tell: () => void = () => undefined;
    this.#acknowledged.set(name, (blockAck) => {
      isRefused = blockAck === 0;
      missing = missing.filter(({ segment }) => !hasBit(blockAck, segment?.segO ?? 0));
      tell();
    });
    const stopListening = this.onMessage((received) => {
      if (!this.#isFrom(dst, received.src) || !isAnsweredBy(received)) return;
      missing = [];
      tell();
    });
    try {
      for (let attempt = 0; attempt <= REPEATS; attempt += 1) {
        const answered = new Promise<void>((resolve) => {
          tell = resolve;
        });
        await this.#sendAll(missing, dst, attempt === 0 ? first : undefined);
        const waitMs = Math.min(FIRST_REPEAT_MS * 2 ** attempt, longestMs);
        await within(waitMs, answered).catch(() => undefined);
        if (isRefused) throw new Error(`${addressText(dst)} takes no message now`);
        if (missing.length === 0) return true;
        if (this.#newestToGroup > first.seq) return false;
      }
    } finally {
      stopListening();
      this.#acknowledged.delete(name);
    }
    throw new TimeoutException(longestMs * (REPEATS + 1));
  }

  async #sendPdu(pdu: LowerTransportPdu, dst: number, sender: Sender): Promise<void> {
    const { network } = this.#manager;
    const data = encodeNetworkPdu(
      { pdu, dst, ivIndex: network.ivIndex, ...sender },
      primaryKeyOf(network),
    );
    await this.#bearer.sendProxyPdu({ type: 'network', data });
  }

  #takeProxyPdu({ type, data }: ProxyPdu): void {
    if (type === 'meshBeacon') logDebug(TAG, `SNB = ${hexOf(data)}`);
    if (type !== 'network') return;
    logDebug(TAG, `received network pdu = ${hexOf(data)}`);
    const { network, phone } = this.#manager;
    const received = decodeNetworkPdu(data, network.netKeys, network.ivIndex);
    if (!received || received.dst !== phone.address) return;
    const { src, seq, ivIndex, pdu } = received;
    if (!this.#heard.take(src, ivIndex * 2 ** 24 + seq)) return;
    if (pdu.kind === 'control') {
      logDebug(TAG, `received control message: ${addressText(pdu.opcode)}`);
      const acknowledgment = readAcknowledgment(pdu);
      if (!acknowledgment) return;
      const { seqZero, blockAck } = acknowledgment;
      this.#acknowledged.get(`${src} ${seqZero}`)?.(blockAck);
    } else if (pdu.segment) this.#collect(received as SegmentPdu);
    else this.#deliver([{ ...received, pdu }]);
  }

  #collect(received: SegmentPdu): void {
    const { src, seq, ivIndex, pdu } = received;
    const { segO, segN, seqZero } = pdu.segment;
    const transportLayerSeq = calcTransportLayerSeqNumber(seq, seqZero);
    const seqAuth = transportLayerSeq + ivIndex * 2 ** 24;
    const place = { segO, segN, seqZero, networkLayerSeq: seq, transportLayerSeq };
    logDebug(TAG, `collect: ${valuesText({ ...place, seqAuth, ivIndex })}`);
    // A light that was asked twice answers twice, and the parts of both come mixed.
    const name = `${src} ${seqAuth}`;
    let collector = this.#collectors.get(name);
    if (!collector) {
      collector = new SegmentedMessageCollector({
        deliver: (segments) => this.#deliver(segments),
        acknowledge: (blockAck) => this.#acknowledge(src, seqZero, blockAck),
      });
      this.#collectors.set(name, collector);
      this.#forgetOldest();
    }
    collector.collect(received);
  }

  #forgetOldest(): void {
    const [oldest] = this.#collectors;
    if (!oldest || this.#collectors.size <= MOST_COLLECTED) return;
    oldest[1].end();
    this.#collectors.delete(oldest[0]);
  }

  /** Tells the sender of a long message which segments have come. */
  async #acknowledge(dst: number, seqZero: number, blockAck: number): Promise<void> {
    try {
      const sender = { ...(await this.#manager.nextSender()), ttl: CONTROL_TTL };
      const way = { src: sender.src, dst };
      logDebug(TAG, `sendSegmentAck: ${valuesText({ ...way, seqZero, blockAck })}`);
      const pdu = acknowledgmentPdu({ seqZero, blockAck });
      logDebug(TAG, `sendSegmentAck: ${hexOf(pdu.parameters)}`);
      logDebug(TAG, `sendControlMessage: ${valuesText(way)}`);
      await this.#sendPdu(pdu, dst, sender);
    } catch (error) {
      // The sender repeats what it believes to be lost.
      logDebug(TAG, `not acknowledged: ${error}`);
    }
  }

  #deliver(parts: readonly ExtendedLayerPdu<LowerTransportAccessPdu>[]): void {
    const [first] = parts;
    if (!first) return;
    const { src, dst, ivIndex, pdu } = first;
    const seq = pdu.segment
      ? calcTransportLayerSeqNumber(first.seq, pdu.segment.seqZero)
      : first.seq;
    if (pdu.segment) logFirstNumber(seq);
    const encrypted = reassemble(parts.map((part) => part.pdu));
    for (const key of this.#keysOf(src, pdu.aid)) {
      try {
        const bytes = decryptMessage(encrypted, key, { src, dst, ivIndex, seq }, pdu.hasLongMic);
        const message = decodeAccessPdu(bytes);
        logDebug(TAG, `received[${wayText(dst, '<-', src)}] ${messageText(message)}`);
        this.#messages.emit({ src, ...message });
        return;
      } catch (error) {
        if (!(error instanceof MicMismatchException)) throw error;
      }
    }
    logDebug(TAG, `no key for a message from ${addressText(src)}`);
  }

  #keysOf(src: number, aid: number | undefined): MessageKey[] {
    const { network } = this.#manager;
    if (aid !== undefined) {
      return network.appKeys
        .filter((each) => each.aid === aid)
        .map(({ key }) => ({ key, type: 'application' as const }));
    }
    const node = nodeAt(network, src);
    return node ? [{ key: node.deviceKey, type: 'device' }] : [];
  }
}

const wayText = (one: number, arrow: '->' | '<-', other: number) =>
  `${addressText(one)} ${arrow} ${addressText(other)}`;

const hasBit = (bits: number, index: number) => ((bits >>> index) & 1) === 1;
