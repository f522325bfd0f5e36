import { atItsEnd } from '../inOnePiece';

/** Stands in the JSON for what JSON can't say. No object of the app has a member of this name. */
const MARK = '\0';
const LENGTH_BYTES = 4;

/** In place of the length of a JSON: several messages follow, each behind its own length. */
const SEVERAL = 0xffffffff;

/** So many messages travel together at most: their reader does nothing else meanwhile. */
export const MOST_TOGETHER = 500;
/** A longer one travels alone. */
const LONGEST_TOGETHER = 1_000_000;

const utf8Encoder = new TextEncoder();
const utf8Decoder = new TextDecoder();

/**
 * A message as it travels between page and host: its JSON, preceded by its length and followed by
 * the byte arrays that the message contains. A library for this would be a good part of all code
 * that the first page loads.
 */
export function toWire(message: unknown): Uint8Array {
  const arrays: Uint8Array[] = [];
  let end = 0;
  // The value that JSON hands over has been converted already if it is one of Node's buffers.
  const json = JSON.stringify(message, function (this: Record<string, unknown>, key, converted) {
    const value = this[key];
    if (value === undefined) return { [MARK]: [] };
    if (!(value instanceof Uint8Array)) return converted;
    arrays.push(value);
    end += value.length;
    return { [MARK]: [end - value.length, end] };
  });
  const head = utf8Encoder.encode(json);
  const wire = new Uint8Array(LENGTH_BYTES + head.length + end);
  new DataView(wire.buffer).setUint32(0, head.length);
  wire.set(head, LENGTH_BYTES);
  let position = LENGTH_BYTES + head.length;
  for (const array of arrays) {
    wire.set(array, position);
    position += array.length;
  }
  return wire;
}

/** How long the JSON of a message is, which takes far more memory once it is read. */
export const jsonLengthOf = (wire: Uint8Array): number =>
  new DataView(wire.buffer, wire.byteOffset, wire.length).getUint32(0);

export function fromWire(wire: Uint8Array): unknown {
  // A buffer of Node gives views of itself where copies are needed.
  const bytes = new Uint8Array(wire.buffer, wire.byteOffset, wire.length);
  const start = LENGTH_BYTES + jsonLengthOf(wire);
  const json = utf8Decoder.decode(bytes.subarray(LENGTH_BYTES, start));
  let end = 0;
  return JSON.parse(json, (_, value) => {
    if (value === null || typeof value !== 'object' || !(MARK in value)) return value;
    const [from, to] = value[MARK];
    if (from === undefined) return undefined;
    // If arrays could share bytes, a small message would fill the memory.
    const follows = from === end && Number.isInteger(to) && to >= from;
    if (!follows) throw new Error('Its byte arrays do not follow each other');
    end = to;
    return bytes.slice(start + from, start + to);
  });
}

/**
 * Messages that are sent at one moment arrive at one moment. So another phone hears that a light is being changed
 * before the light itself tells it. And when two phones change a group, the same one is the later for all of its
 * lights.
 */
export function sendTogether(send: (wire: Uint8Array) => void): (message: Uint8Array) => void {
  let waiting: Uint8Array[] = [];
  const sendAll = () => {
    const messages = waiting;
    waiting = [];
    for (const together of portions(messages)) {
      const [first, ...others] = together;
      if (first) send(others.length > 0 ? join(together) : first);
    }
  };
  return (message) => {
    waiting.push(message);
    atItsEnd(sendAll);
  };
}

function* portions(messages: readonly Uint8Array[]): Generator<Uint8Array[]> {
  let portion: Uint8Array[] = [];
  let length = 0;
  for (const message of messages) {
    length += message.length;
    if (portion.length === MOST_TOGETHER || (length > LONGEST_TOGETHER && portion.length > 0)) {
      yield portion;
      portion = [];
      length = message.length;
    }
    portion.push(message);
  }
  yield portion;
}

function join(messages: readonly Uint8Array[]): Uint8Array {
  const lengths = messages.map(({ length }) => LENGTH_BYTES + length);
  const wire = new Uint8Array(lengths.reduce((sum, length) => sum + length, LENGTH_BYTES));
  const view = new DataView(wire.buffer);
  view.setUint32(0, SEVERAL);
  let position = LENGTH_BYTES;
  for (const message of messages) {
    view.setUint32(position, message.length);
    wire.set(message, position + LENGTH_BYTES);
    position += LENGTH_BYTES + message.length;
  }
  return wire;
}

/** The messages that have arrived together. */
export function* messagesIn(wire: Uint8Array): Generator<Uint8Array> {
  if (jsonLengthOf(wire) !== SEVERAL) {
    yield wire;
    return;
  }
  for (let position = LENGTH_BYTES; position < wire.length; ) {
    const start = position + LENGTH_BYTES;
    position = start + jsonLengthOf(wire.subarray(position));
    yield wire.subarray(start, position);
  }
}
