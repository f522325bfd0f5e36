/*
 * Reads an RSA public key from PEM text and encrypts short messages with it, using plain `bigint`
 * arithmetic. `readPublicKey` takes the key's DER elements apart with `readElement` and
 * `readElements`; `rsaEncrypt` pads the message to the size of the modulus and raises it to the
 * exponent with `power`.
 */
import { ByteReader } from '../../base/ByteReader';
import { fromBase64 } from '../../base/base64';

export interface PublicKey {
  modulus: bigint;
  exponent: bigint;
  /** Length of the modulus in bytes, and so of everything that is encrypted with it. */
  size: number;
}

const BIT_STRING = 0x03;
const SMALLEST_PADDING = 8;

/** Reads the PEM text of a public key, with or without the name of its algorithm around it. */
export function readPublicKey(pem: string): PublicKey {
  const lines = pem
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);
  const isPem =
    lines.length >= 2 && lines[0]?.startsWith('-----BEGIN') && lines.at(-1)?.startsWith('-----END');
  if (!isPem) {
    throw new Error(
      'The given string does not have the correct begin/end markers expected in a PEM file.',
    );
  }
  const outer = readElement(new ByteReader(fromBase64(lines.slice(1, -1).join(''))));
  const [first, second] = readElements(outer.content);
  // A wrapped key holds its algorithm and a bit string with the inner key; a bare one holds
  // modulus and exponent directly.
  const isWrapped = second?.tag === BIT_STRING;
  // A bit string begins with the number of its unused bits.
  const key = isWrapped ? readElement(new ByteReader(second.content.subarray(1))) : outer;
  const [modulus, exponent] = isWrapped ? readElements(key.content) : [first, second];
  if (!modulus || !exponent) throw new Error('The key has no modulus and exponent.');
  // DER puts a zero byte before a modulus whose highest bit is set. It vanishes in the number, so
  // the size of a 2048-bit key comes out as 256 and not 257.
  const number = toNumber(modulus.content);
  return {
    modulus: number,
    exponent: toNumber(exponent.content),
    size: Math.ceil(number.toString(16).length / 2),
  };
}

/** RSAES-PKCS1-v1_5, which the browser's own cryptography no longer offers. */
export function rsaEncrypt(
  message: Uint8Array,
  { modulus, exponent, size }: PublicKey,
): Uint8Array {
  // Three bytes go to the fixed 0, 2 and 0: a message of 32 bytes under a key of 256 leaves 221
  // for padding.
  const paddingLength = size - message.length - 3;
  if (paddingLength < SMALLEST_PADDING) throw new RangeError('Input data too large');
  // A zero would end the padding early for whoever decrypts, so it becomes 1.
  const padding = crypto.getRandomValues(new Uint8Array(paddingLength)).map((byte) => byte || 1);
  const block = toNumber(Uint8Array.from([0, 2, ...padding, 0, ...message]));
  // A small result has fewer digits; without the zeros in front its bytes would shift.
  const digits = power(block, exponent, modulus)
    .toString(16)
    .padStart(size * 2, '0');
  return Uint8Array.from({ length: size }, (_, index) =>
    Number.parseInt(digits.slice(index * 2, index * 2 + 2), 16),
  );
}

interface Element {
  tag: number;
  content: Uint8Array;
}

function readElement(reader: ByteReader): Element {
  const tag = reader.u8();
  const short = reader.u8();
  let length = short;
  // Above 0x80, the rest tells how many length bytes follow: 0x82, 0x01, 0x0a means 1 × 256 + 10 =
  // 266.
  if (short > 0x80) {
    length = 0;
    for (let count = short - 0x80; count > 0; count -= 1) length = length * 256 + reader.u8();
  }
  return { tag, content: reader.bytes(length) };
}

function readElements(content: Uint8Array): Element[] {
  const reader = new ByteReader(content);
  const elements: Element[] = [];
  while (reader.left > 0) elements.push(readElement(reader));
  return elements;
}

function toNumber(bytes: Uint8Array): bigint {
  return bytes.reduce((number, byte) => (number << 8n) | BigInt(byte), 0n);
}

function power(base: bigint, exponent: bigint, modulus: bigint): bigint {
  let result = 1n;
  let square = base % modulus;
  // Goes through the exponent's bits from the lowest: for 5, binary 101, it multiplies the base
  // and its fourth power. Reducing at each step keeps the numbers small.
  for (let rest = exponent; rest > 0n; rest >>= 1n) {
    if (rest & 1n) result = (result * square) % modulus;
    square = (square * square) % modulus;
  }
  return result;
}
