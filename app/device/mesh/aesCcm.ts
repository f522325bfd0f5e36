import { cbc, ctr } from '@noble/ciphers/aes.js';
import { concatBytes, equalBytes } from '@noble/ciphers/utils.js';

const BLOCK = 16;
/** A nonce of 13 bytes leaves two for the length of the text. */
const LENGTH_BYTES = 2;

/** The text was changed on its way, or encrypted with another key. */
export class MicMismatchException extends Error {
  override name = 'MicMismatchException';
}

/** Gives the encrypted text, and behind it the code by which the receiver knows that the text is genuine. */
export function aesCcmEncrypt(
  plaintext: Uint8Array,
  key: Uint8Array,
  micSize: number,
  nonce: Uint8Array,
): Uint8Array {
  const mic = micOf(plaintext, key, micSize, nonce);
  return concatBytes(masked(plaintext, key, nonce, TEXT), masked(mic, key, nonce, MIC));
}

/** Throws for a text that isn't genuine. */
export function aesCcmDecrypt(
  ciphertext: Uint8Array,
  key: Uint8Array,
  micSize: number,
  nonce: Uint8Array,
): Uint8Array {
  if (ciphertext.length < micSize) throw new MicMismatchException('Too short to be genuine');
  const textLength = ciphertext.length - micSize;
  const plaintext = masked(ciphertext.subarray(0, textLength), key, nonce, TEXT);
  const mic = masked(ciphertext.subarray(textLength), key, nonce, MIC);
  if (!equalBytes(mic, micOf(plaintext, key, micSize, nonce))) {
    throw new MicMismatchException('Not genuine');
  }
  return plaintext;
}

/** The first block of the key stream is for the code, the others are for the text. */
const MIC = 0;
const TEXT = 1;

/** The same call encrypts and decrypts. */
const masked = (bytes: Uint8Array, key: Uint8Array, nonce: Uint8Array, firstBlock: number) =>
  ctr(key, counterBlock(nonce, firstBlock)).encrypt(bytes);

function counterBlock(nonce: Uint8Array, count: number): Uint8Array {
  const block = new Uint8Array(BLOCK);
  block[0] = LENGTH_BYTES - 1;
  block.set(nonce, 1);
  block[BLOCK - 1] = count;
  return block;
}

/** The last block of the text in cipher block chaining, behind a block with its length. */
function micOf(
  plaintext: Uint8Array,
  key: Uint8Array,
  micSize: number,
  nonce: Uint8Array,
): Uint8Array {
  const blocks = new Uint8Array(BLOCK * (1 + Math.ceil(plaintext.length / BLOCK)));
  blocks.set(nonce, 1);
  blocks[0] = (((micSize - 2) / 2) << 3) | (LENGTH_BYTES - 1);
  new DataView(blocks.buffer).setUint16(BLOCK - LENGTH_BYTES, plaintext.length);
  blocks.set(plaintext, BLOCK);
  const chained = cbc(key, new Uint8Array(BLOCK), { disablePadding: true }).encrypt(blocks);
  return chained.slice(-BLOCK).subarray(0, micSize);
}
