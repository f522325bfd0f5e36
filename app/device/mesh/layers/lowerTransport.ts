import { concatBytes } from '@noble/ciphers/utils.js';
import { ByteReader } from '../../../base/ByteReader';
import { ByteWriter } from '../../../base/ByteWriter';
import { hexOf } from '../../../base/digits';
import { logVerbose } from '../../../base/log';

/** Where a segment stands in its message. */
export interface Segment {
  /** The low bits of the sequence number of the first segment, the same in all. */
  readonly seqZero: number;
  readonly segO: number;
  /** The number of the last segment. */
  readonly segN: number;
}

/** A part of an encrypted message, or all of it. */
export interface LowerTransportAccessPdu {
  readonly kind: 'access';
  readonly segment: Segment | undefined;
  /** Six bits that name the application key; undefined for a message with the device's own key. */
  readonly aid: number | undefined;
  /** The message ends with a code of 8 bytes by which it shows to be genuine, not 4. */
  readonly hasLongMic: boolean;
  readonly payload: Uint8Array;
}

/** Between the lights themselves. */
export interface LowerTransportControlPdu {
  readonly kind: 'control';
  readonly segment: Segment | undefined;
  readonly opcode: number;
  readonly parameters: Uint8Array;
}

export type LowerTransportPdu = LowerTransportAccessPdu | LowerTransportControlPdu;

const TAG = 'LowerTransportLayer';

const IS_SEGMENTED = 0x80;
const HAS_APPLICATION_KEY = 0x40;

const WHOLE_LENGTH = 15;
const SEGMENT_LENGTH = 12;
const MOST_SEGMENTS = 32;
/** How long an encrypted message can be. */
const LONGEST = MOST_SEGMENTS * SEGMENT_LENGTH;

const SEQ_ZERO_MASK = 0x1fff;

export class MessageTooLongException extends Error {
  override name = 'MessageTooLongException';
}

export function writeLowerTransportPdu(pdu: LowerTransportPdu): Uint8Array {
  const { segment } = pdu;
  const writer = new ByteWriter();
  const first = segment ? IS_SEGMENTED : 0;
  if (pdu.kind === 'control') writer.u8(first | pdu.opcode);
  else writer.u8(first | (pdu.aid === undefined ? 0 : HAS_APPLICATION_KEY | pdu.aid));
  if (segment) {
    const { seqZero, segO, segN } = segment;
    const long = pdu.kind === 'access' && pdu.hasLongMic ? 1 : 0;
    writer.u24((long << 23) | (seqZero << 10) | (segO << 5) | segN);
  }
  return writer.bytes(pdu.kind === 'control' ? pdu.parameters : pdu.payload).toBytes();
}

export function readLowerTransportPdu(bytes: Uint8Array, isControl: boolean): LowerTransportPdu {
  const reader = new ByteReader(bytes);
  const first = reader.u8();
  const place = first & IS_SEGMENTED ? reader.u24() : undefined;
  const segment = place === undefined ? undefined : segmentIn(place);
  if (isControl) {
    return { kind: 'control', segment, opcode: first & 0x7f, parameters: reader.rest() };
  }
  const aid = first & HAS_APPLICATION_KEY ? first & 0x3f : undefined;
  const hasLongMic = ((place ?? 0) & 0x80_0000) !== 0;
  return { kind: 'access', segment, aid, hasLongMic, payload: reader.rest() };
}

const segmentIn = (place: number): Segment => ({
  seqZero: (place >> 10) & SEQ_ZERO_MASK,
  segO: (place >> 5) & 0x1f,
  segN: place & 0x1f,
});

/** Cuts an encrypted message into what single packets can carry. */
export function segmentMessage(
  message: Uint8Array,
  { seq, aid }: { seq: number; aid: number | undefined },
): LowerTransportAccessPdu[] {
  const seqZero = seq & SEQ_ZERO_MASK;
  logVerbose(TAG, `seqZero = ${seqZero}`);
  const whole = { kind: 'access' as const, aid, hasLongMic: false };
  if (message.length <= WHOLE_LENGTH) {
    return [{ ...whole, segment: undefined, payload: message }];
  }
  if (message.length > LONGEST) {
    throw new MessageTooLongException(`${message.length} bytes, ${LONGEST} at most`);
  }
  const count = Math.ceil(message.length / SEGMENT_LENGTH);
  return Array.from({ length: count }, (_, segO) => ({
    ...whole,
    segment: { seqZero, segO, segN: count - 1 },
    payload: message.slice(segO * SEGMENT_LENGTH, (segO + 1) * SEGMENT_LENGTH),
  }));
}

/** Each segment leaves with a sequence number of its own, and gets a new one whenever it is repeated. */
export function logSegment(pdu: LowerTransportAccessPdu, seq: number): void {
  const { segment } = pdu;
  if (!segment) return;
  const text = () =>
    `Segment[${segment.segO}]: seqNumber = ${seq}, pdu = ${hexOf(writeLowerTransportPdu(pdu))}`;
  logVerbose(TAG, { toString: text });
}

/** For a message that has come in segments: the sequence number that it began with. */
export const logFirstNumber = (seq: number): void =>
  logVerbose(TAG, `Sequence number of received Network PDU: ${seq}`);

/** All segments of one message, in any order. */
export function reassemble(segments: readonly LowerTransportAccessPdu[]): Uint8Array {
  const place = ({ segment }: LowerTransportAccessPdu) => segment?.segO ?? 0;
  const inOrder = segments.toSorted((one, other) => place(one) - place(other));
  const message = concatBytes(...inOrder.map(({ payload }) => payload));
  logVerbose(TAG, { toString: () => `encryptedUpperTransportPdu = ${hexOf(message)}` });
  return message;
}

/**
 * The sequence number of a message's first segment, computed from that of any later one. It is the highest number up
 * to the later one that ends with the bits which all segments carry.
 */
export function calcTransportLayerSeqNumber(seq: number, seqZero: number): number {
  logVerbose(TAG, `calcTransportLayerSeqNumber => ${seq} -> ${seqZero}`);
  const low = seq & SEQ_ZERO_MASK;
  return seq - low + seqZero - (low < seqZero ? SEQ_ZERO_MASK + 1 : 0);
}

const ACKNOWLEDGMENT = 0;

export interface SegmentAcknowledgment {
  readonly seqZero: number;
  /** A bit for each segment that has arrived; none at all when the receiver gives up. */
  readonly blockAck: number;
}

export function acknowledgmentPdu({
  seqZero,
  blockAck,
}: SegmentAcknowledgment): LowerTransportControlPdu {
  const parameters = new ByteWriter()
    .u16(seqZero << 2)
    .u32(blockAck)
    .toBytes();
  return { kind: 'control', segment: undefined, opcode: ACKNOWLEDGMENT, parameters };
}

/** Gives nothing for messages of another kind. */
export function readAcknowledgment(
  pdu: LowerTransportControlPdu,
): SegmentAcknowledgment | undefined {
  if (pdu.segment || pdu.opcode !== ACKNOWLEDGMENT || pdu.parameters.length < 6) return undefined;
  const reader = new ByteReader(pdu.parameters);
  return { seqZero: (reader.u16() >> 2) & SEQ_ZERO_MASK, blockAck: reader.u32() };
}
