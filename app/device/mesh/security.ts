import { cmac, ecb } from '@noble/ciphers/aes.js';
import { concatBytes, randomBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { ByteWriter } from '../../base/ByteWriter';
import { enumeration, type MemberOf } from '../../base/enumeration';

export const KEY_LENGTH = 16;

/** The first byte of a nonce says what is encrypted with it, so that none is used twice. */
export const MeshEncNonceType = enumeration('MeshEncNonceType', {
  network: 0,
  application: 1,
  device: 2,
});
export type MeshEncNonceType = MemberOf<typeof MeshEncNonceType>;

/** What messages are encrypted with on their way from light to light. */
export interface NetworkKeyMaterial {
  /** Seven bits by which receivers find the key. */
  readonly nid: number;
  readonly encryptionKey: Uint8Array;
  readonly privacyKey: Uint8Array;
}

export const randomKeyBytes = () => randomBytes(KEY_LENGTH);

export const aesCmac = (message: Uint8Array, key: Uint8Array): Uint8Array => cmac(message, key);

/** Called s1 in the standard of the Bluetooth mesh, as those below are called k1 to k4. */
export function meshSalt(input: string | Uint8Array): Uint8Array {
  const bytes = typeof input === 'string' ? utf8ToBytes(input) : input;
  return aesCmac(bytes, new Uint8Array(KEY_LENGTH));
}

/** k1 */
export function derivedKey(secret: Uint8Array, salt: Uint8Array, purpose: Uint8Array): Uint8Array {
  return aesCmac(purpose, aesCmac(secret, salt));
}

/** k2, as members compute it that have all of the network's keys. */
export function deriveNetKeyMaterial(networkKey: Uint8Array): NetworkKeyMaterial {
  const holder = Uint8Array.of(0);
  const key = aesCmac(networkKey, meshSalt('smk2'));
  const first = aesCmac(concatBytes(holder, Uint8Array.of(1)), key);
  const encryptionKey = aesCmac(concatBytes(first, holder, Uint8Array.of(2)), key);
  const privacyKey = aesCmac(concatBytes(encryptionKey, holder, Uint8Array.of(3)), key);
  return { nid: lastOf(first) & 0x7f, encryptionKey, privacyKey };
}

/** k3: what lights advertise to tell to which network they belong. */
export function deriveNetworkId(networkKey: Uint8Array): Uint8Array {
  return derivedKey(networkKey, meshSalt('smk3'), utf8ToBytes('id64\x01')).slice(-8);
}

/** The key with which a light tells everyone who it is, so that only members of its network understand. */
export function deriveIdentityKey(networkKey: Uint8Array): Uint8Array {
  return derivedKey(networkKey, meshSalt('nkik'), utf8ToBytes('id128\x01'));
}

/** k4: six bits by which receivers find an application key. */
export function computeAid(applicationKey: Uint8Array): number {
  const purpose = utf8ToBytes('id6\x01');
  return lastOf(derivedKey(applicationKey, meshSalt('smk4'), purpose)) & 0x3f;
}

/** Where and when a message is sent. Together with the kind of message, no two messages have the same. */
export interface NonceParts {
  seq: number;
  src: number;
  dst: number;
  ivIndex: number;
}

export function buildNonce(
  type: MeshEncNonceType,
  secondByte: number,
  { seq, src, dst, ivIndex }: NonceParts,
): Uint8Array {
  return new ByteWriter()
    .u8(MeshEncNonceType.codeOf(type))
    .u8(secondByte)
    .u24(seq)
    .u16(src)
    .u16(dst)
    .u32(ivIndex)
    .toBytes();
}

/** The same call hides a header and shows it again. */
export function obfuscateHeader(
  header: Uint8Array,
  ivIndex: number,
  privacyKey: Uint8Array,
  privacyRandom: Uint8Array,
): Uint8Array {
  const block = new ByteWriter()
    .bytes(new Uint8Array(5))
    .u32(ivIndex)
    .bytes(privacyRandom)
    .toBytes();
  const mask = ecb(privacyKey, { disablePadding: true }).encrypt(block);
  return header.map((byte, index) => byte ^ (mask[index] as number));
}

const lastOf = (bytes: Uint8Array) => bytes.at(-1) as number;
