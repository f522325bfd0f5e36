import { sha256 } from '@noble/hashes/sha2.js';
import { hexOf } from '../base/digits';

/** For what comes from an address in the cloud: no part of that becomes a file name. */
export function fileNameOf(address: string): string {
  return hexOf(sha256(new TextEncoder().encode(address)));
}
