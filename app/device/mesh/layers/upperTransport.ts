import { aesCcmDecrypt, aesCcmEncrypt } from '../aesCcm';
import { buildNonce, type NonceParts } from '../security';

/** How long the code is that ends each message of the app. */
const MIC_SIZE = 4;
const LONG_MIC_SIZE = 8;

/** A message can be read by whoever has its key: all lights of the network, or a single one. */
export interface MessageKey {
  readonly key: Uint8Array;
  readonly type: 'application' | 'device';
}

export function encryptMessage(
  message: Uint8Array,
  { key, type }: MessageKey,
  place: NonceParts,
): Uint8Array {
  return aesCcmEncrypt(message, key, MIC_SIZE, buildNonce(type, 0, place));
}

export function decryptMessage(
  encrypted: Uint8Array,
  { key, type }: MessageKey,
  place: NonceParts,
  hasLongMic: boolean,
): Uint8Array {
  const nonce = buildNonce(type, hasLongMic ? 0x80 : 0, place);
  return aesCcmDecrypt(encrypted, key, hasLongMic ? LONG_MIC_SIZE : MIC_SIZE, nonce);
}
