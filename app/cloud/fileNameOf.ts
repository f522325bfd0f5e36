import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex } from '@noble/hashes/utils.js';

/** For what comes from an address in the cloud: no part of that becomes a file name. */
export function fileNameOf(address: string): string {
  return bytesToHex(sha256(new TextEncoder().encode(address)));
}
