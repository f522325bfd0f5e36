import { fromBase64, toBase64 } from '../base/base64';

const MASK = 0x5a;

const masked = (bytes: Uint8Array): Uint8Array => bytes.map((byte) => byte ^ MASK);

/**
 * Keeps a text from being read in passing, for example in an address. It hides nothing from anyone
 * who wants to know: what is secret goes through `protectText`.
 */
export function scrambleText(text: string): string {
  return toBase64(masked(new TextEncoder().encode(text)));
}

/** Throws for a text that was not scrambled. */
export function unscrambleText(scrambled: string): string {
  return new TextDecoder('utf-8', { fatal: true }).decode(masked(fromBase64(scrambled)));
}
