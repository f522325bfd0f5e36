import { cbc, ctr } from '@noble/ciphers/aes.js';
import { equalBytes } from '@noble/ciphers/utils.js';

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
  return withoutFirstBlock(
    ctr(key, counterBlock(nonce)).encrypt(inFrontOf(plaintext, mic)),
    micSize,
  );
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
  const encryptedMic = ciphertext.subarray(textLength);
  const blocks = inFrontOf(ciphertext.subarray(0, textLength), encryptedMic);
  const decrypted = ctr(key, counterBlock(nonce)).decrypt(blocks);
  const plaintext = decrypted.slice(BLOCK);
  const mic = micOf(plaintext, key, micSize, nonce);
  if (!equalBytes(mic, decrypted.subarray(0, micSize)))
    throw new MicMismatchException('Not genuine');
  return plaintext;
}

/** The first block of the key stream is for the code, the others are for the text. */
function inFrontOf(text: Uint8Array, mic: Uint8Array): Uint8Array {
  const blocks = new Uint8Array(BLOCK + text.length);
  blocks.set(mic);
  blocks.set(text, BLOCK);
  return blocks;
}

function withoutFirstBlock(blocks: Uint8Array, micSize: number): Uint8Array {
  const result = new Uint8Array(blocks.length - BLOCK + micSize);
  result.set(blocks.subarray(BLOCK));
  result.set(blocks.subarray(0, micSize), blocks.length - BLOCK);
  return result;
}

function counterBlock(nonce: Uint8Array): Uint8Array {
  const block = new Uint8Array(BLOCK);
  block[0] = LENGTH_BYTES - 1;
  block.set(nonce, 1);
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
  blocks.set(counterBlock(nonce));
  blocks[0] = (((micSize - 2) / 2) << 3) | (LENGTH_BYTES - 1);
  new DataView(blocks.buffer).setUint16(BLOCK - LENGTH_BYTES, plaintext.length);
  blocks.set(plaintext, BLOCK);
  const chained = cbc(key, new Uint8Array(BLOCK), { disablePadding: true }).encrypt(blocks);
  return chained.slice(-BLOCK).subarray(0, micSize);
}
