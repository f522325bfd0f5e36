/*
 * Holds the cryptography of the mesh, nearly all of it built on one function, `mac`. Salts come
 * from `saltOf`, `derive` chains two macs to turn a secret into a key for one purpose, and the
 * functions at the end cut keys and short identifiers out of such results. `seal` and `open` are a
 * pair that encrypts and authenticates, and must be given the same tag length.
 */
import { createCipheriv, createDecipheriv } from 'node:crypto';

const BLOCK = 16;

export function encryptBlock(key: Uint8Array, block: Uint8Array): Uint8Array {
  const cipher = createCipheriv('aes-128-ecb', key, null).setAutoPadding(false);
  return cipher.update(block);
}

/** AES-CMAC */
export function mac(key: Uint8Array, message: Uint8Array): Uint8Array {
  // A last block that is full is masked with the key doubled once, any other with the key doubled
  // twice. 20 bytes are padded to 32, with 0x80 at index 20, and the mask covers indexes 16 to 31.
  // An empty message still takes one block.
  const first = doubled(encryptBlock(key, new Uint8Array(BLOCK)));
  const isWhole = message.length > 0 && message.length % BLOCK === 0;
  const length = Math.max(1, Math.ceil(message.length / BLOCK)) * BLOCK;
  const padded = new Uint8Array(length);
  padded.set(message);
  if (!isWhole) padded[message.length] = 0x80;
  const mask = isWhole ? first : doubled(first);
  for (const [index, byte] of mask.entries()) {
    const place = length - BLOCK + index;
    padded[place] = (padded[place] as number) ^ byte;
  }
  const cipher = createCipheriv('aes-128-cbc', key, new Uint8Array(BLOCK)).setAutoPadding(false);
  return cipher.update(padded).subarray(-BLOCK);
}

function doubled(block: Uint8Array): Uint8Array {
  const number = BigInt(`0x${Buffer.from(block).toString('hex')}`);
  const shifted = (number << 1n) & ((1n << 128n) - 1n);
  // A bit pushed out at the top comes back as 0x87: 0x80 and 15 zeros become 15 zeros and 0x87.
  // The padding keeps leading zeros, without which the block would be shorter than 16 bytes.
  const result = number >> 127n ? shifted ^ 0x87n : shifted;
  return Buffer.from(result.toString(16).padStart(2 * BLOCK, '0'), 'hex');
}

export function seal(
  key: Uint8Array,
  nonce: Uint8Array,
  text: Uint8Array,
  tagLength: number,
): Uint8Array {
  const cipher = createCipheriv('aes-128-ccm', key, nonce, { authTagLength: tagLength });
  return Buffer.concat([cipher.update(text), cipher.final(), cipher.getAuthTag()]);
}

/** Gives nothing for what somebody else has written. */
export function open(
  key: Uint8Array,
  nonce: Uint8Array,
  sealed: Uint8Array,
  tagLength: number,
): Uint8Array | undefined {
  // Anything shorter than its tag would make `setAuthTag` throw, and that call stands outside the
  // `try`.
  if (sealed.length < tagLength) return undefined;
  const decipher = createDecipheriv('aes-128-ccm', key, nonce, { authTagLength: tagLength });
  decipher.setAuthTag(sealed.subarray(sealed.length - tagLength));
  try {
    const text = decipher.update(sealed.subarray(0, sealed.length - tagLength));
    // Throws when the tag doesn't fit, so the text is given away only after this.
    decipher.final();
    return text;
  } catch {
    return undefined;
  }
}

export const bytes = (...parts: readonly (Uint8Array | string | readonly number[])[]): Uint8Array =>
  Buffer.concat(parts.map((part) => Buffer.from(part as Uint8Array)));

export const saltOf = (text: string | Uint8Array) => mac(new Uint8Array(BLOCK), bytes(text));

export const derive = (secret: Uint8Array, salt: Uint8Array, purpose: string | Uint8Array) =>
  mac(mac(salt, secret), bytes(purpose));

/** What goes through the air is encrypted with these. */
export function airKeys(networkKey: Uint8Array) {
  // Each result goes into the next together with a counter, 1 to 3, so their order can't change.
  const key = mac(saltOf('smk2'), networkKey);
  const first = mac(key, bytes([0, 1]));
  const encryption = mac(key, bytes(first, [0, 2]));
  const privacy = mac(key, bytes(encryption, [0, 3]));
  return { id: (first[15] as number) & 0x7f, encryption, privacy };
}

export const networkIdOf = (networkKey: Uint8Array) =>
  derive(networkKey, saltOf('smk3'), 'id64\x01').subarray(8);

export const identityKeyOf = (networkKey: Uint8Array) =>
  derive(networkKey, saltOf('nkik'), 'id128\x01');

export const applicationIdOf = (applicationKey: Uint8Array) =>
  (derive(applicationKey, saltOf('smk4'), 'id6\x01')[15] as number) & 0x3f;
