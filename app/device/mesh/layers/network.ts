/*
 * Turns a transport pdu with its addresses into one encrypted packet, and back. Encoding encrypts
 * first and then hides the header with the help of the first encrypted bytes. Decoding has to
 * uncover the header first, because it holds the values for the nonce and decides the length of
 * the code.
 */
import { ByteReader } from '../../../base/ByteReader';
import { ByteWriter } from '../../../base/ByteWriter';
import { aesCcmDecrypt, aesCcmEncrypt, MicMismatchException } from '../aesCcm';
import { buildNonce, type NetworkKeyMaterial, obfuscateHeader } from '../security';
import type { ExtendedLayerPdu } from './ExtendedLayerPdu';
import {
  type LowerTransportPdu,
  readLowerTransportPdu,
  writeLowerTransportPdu,
} from './lowerTransport';

const HEADER_LENGTH = 6;
const PRIVACY_RANDOM_LENGTH = 7;
/**
 * 14 bytes: the first byte, the header, and enough encrypted bytes to uncover it. Shorter input is
 * turned away before anything is read.
 */
const SHORTEST = 1 + HEADER_LENGTH + PRIVACY_RANDOM_LENGTH;

/** Encrypts one packet for all lights of the network, and hides who sends it. */
export function encodeNetworkPdu(
  { pdu, src, dst, ivIndex, ttl, seq }: ExtendedLayerPdu<LowerTransportPdu>,
  { nid, encryptionKey, privacyKey }: NetworkKeyMaterial,
): Uint8Array {
  const isControl = pdu.kind === 'control';
  // This byte goes into the header and the nonce alike, so a changed ttl or control bit makes
  // decryption fail.
  const controlAndTtl = (isControl ? 0x80 : 0) | (ttl & 0x7f);
  const plaintext = new ByteWriter().u16(dst).bytes(writeLowerTransportPdu(pdu)).toBytes();
  const nonce = networkNonce(controlAndTtl, seq, src, ivIndex);
  const encrypted = aesCcmEncrypt(plaintext, encryptionKey, micSizeOf(isControl), nonce);
  const header = new ByteWriter().u8(controlAndTtl).u24(seq).u16(src).toBytes();
  // Taken from the encrypted bytes, which a receiver can read without a key, so this must follow
  // the encryption.
  const random = encrypted.subarray(0, PRIVACY_RANDOM_LENGTH);
  return new ByteWriter()
    .u8(((ivIndex & 1) << 7) | nid)
    .bytes(obfuscateHeader(header, ivIndex, privacyKey, random))
    .bytes(encrypted)
    .toBytes();
}

/** Gives nothing for packets of other networks, which share the air. */
export function decodeNetworkPdu(
  bytes: Uint8Array,
  keys: readonly NetworkKeyMaterial[],
  currentIvIndex: number,
): ExtendedLayerPdu<LowerTransportPdu> | undefined {
  if (bytes.length < SHORTEST) return undefined;
  const first = bytes[0] as number;
  // While the network moves on to its next index, messages with the one before are still on their way.
  const isCurrent = first >> 7 === (currentIvIndex & 1);
  // With a current index of 5, a packet whose bit is 0 is read with 4. At index 0 there is none
  // before, so 0 is tried.
  const ivIndex = isCurrent ? currentIvIndex : Math.max(0, currentIvIndex - 1);
  for (const key of keys.filter(({ nid }) => nid === (first & 0x7f))) {
    try {
      return decodeWith(key, bytes, ivIndex);
    } catch (error) {
      // Seven bits don't tell two networks apart for certain.
      if (!(error instanceof MicMismatchException)) throw error;
    }
  }
  // Reached when no key has the packet's nid, or when the code fits none of those that have it.
  return undefined;
}

function decodeWith(
  { encryptionKey, privacyKey }: NetworkKeyMaterial,
  bytes: Uint8Array,
  ivIndex: number,
): ExtendedLayerPdu<LowerTransportPdu> {
  const encrypted = bytes.subarray(1 + HEADER_LENGTH);
  const random = encrypted.subarray(0, PRIVACY_RANDOM_LENGTH);
  const hidden = bytes.subarray(1, 1 + HEADER_LENGTH);
  // The same call that hid the header uncovers it, given the same index, key and encrypted bytes.
  const header = new ByteReader(obfuscateHeader(hidden, ivIndex, privacyKey, random));
  const controlAndTtl = header.u8();
  const isControl = controlAndTtl >= 0x80;
  const seq = header.u24();
  const src = header.u16();
  const nonce = networkNonce(controlAndTtl, seq, src, ivIndex);
  const plaintext = aesCcmDecrypt(encrypted, encryptionKey, micSizeOf(isControl), nonce);
  const reader = new ByteReader(plaintext);
  const dst = reader.u16();
  const pdu = readLowerTransportPdu(reader.rest(), isControl);
  return { pdu, src, dst, ivIndex, ttl: controlAndTtl & 0x7f, seq };
}

/**
 * Both directions must agree on this, as it sets where the text ends and the code begins.
 */
const micSizeOf = (isControl: boolean) => (isControl ? 8 : 4);

/**
 * The destination is 0 because it is itself encrypted: a receiver needs the nonce before it can
 * read it.
 */
const networkNonce = (controlAndTtl: number, seq: number, src: number, ivIndex: number) =>
  buildNonce('network', controlAndTtl, { seq, src, dst: 0, ivIndex });
