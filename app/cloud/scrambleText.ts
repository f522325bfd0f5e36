import { toBase64 } from '../base/base64';

const MASK = 0x5a;

/**
 * Keeps a text from being read in passing, for example in an address. It hides nothing from anyone
 * who wants to know: what is secret goes through `protectText`.
 */
export function scrambleText(text: string): string {
  return toBase64(new TextEncoder().encode(text).map((byte) => byte ^ MASK));
}
