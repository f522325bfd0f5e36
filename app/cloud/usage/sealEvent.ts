/*
 * Turns a usage event into a queue entry: its JSON is encrypted with AES-GCM under a fresh key,
 * and that key with RSA. Beside the two Base64 strings, `trackId` stays readable.
 */
import { gcm } from '@noble/ciphers/aes.js';
import { toBase64 } from '../../base/base64';
import { randomUuid } from '../../base/randomUuid';
import type { QueuedUsageEvent } from '../../store/tables/usageEvents';
import { type PublicKey, rsaEncrypt } from './rsaEncrypt';

export interface UsageEvent {
  trackId: string;
  eventName: string;
  /** Milliseconds since 1970. */
  eventTime: number;
  eventProperties: Readonly<Record<string, unknown>> | null;
}

const NONCE_BYTES = 12;

/** Only the cloud can read the event again: its key is new each time and encrypted for the cloud. */
export function sealEvent(event: UsageEvent, cloudKey: PublicKey): QueuedUsageEvent {
  const utf8 = new TextEncoder();
  // Without its dashes a UUID is 32 hex digits, whose text gives 32 bytes: the length of an
  // AES-256 key.
  const eventKey = utf8.encode(randomUuid().replaceAll('-', ''));
  const nonce = crypto.getRandomValues(new Uint8Array(NONCE_BYTES));
  const { trackId, eventName, eventTime, eventProperties } = event;
  const json = JSON.stringify({ trackId, eventName, eventTime, eventProperties });
  const encrypted = gcm(eventKey, nonce).encrypt(utf8.encode(json));
  // The nonce goes in front, so whoever decrypts must first split off 12 bytes.
  return {
    trackId,
    sealedEvent: toBase64(Uint8Array.from([...nonce, ...encrypted])),
    sealedKey: toBase64(rsaEncrypt(eventKey, cloudKey)),
  };
}
