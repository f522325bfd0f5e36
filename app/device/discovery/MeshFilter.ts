import { ecb } from '@noble/ciphers/aes.js';
import { equalBytes } from '@noble/ciphers/utils.js';
import { ByteWriter } from '../../base/ByteWriter';
import type { MeshAdvert } from './meshAdvert';

/** Whether a node that is heard belongs to the user's mesh network. */
export type MeshFilter = (advert: MeshAdvert, deviceCode: string) => boolean;

/** What must be known of the user's mesh network to tell its nodes from the neighbors'. */
export interface MeshMembership {
  readonly keys: readonly { networkId: Uint8Array; identityKey: Uint8Array }[];
  addressOf(deviceCode: string): number | undefined;
}

export const meshFilterFor =
  ({ keys, addressOf }: MeshMembership): MeshFilter =>
  (advert, deviceCode) => {
    if ('isOutside' in advert) return true;
    if ('networkId' in advert) {
      return keys.some(({ networkId }) => equalBytes(networkId, advert.networkId));
    }
    const address = addressOf(deviceCode);
    if (address === undefined) return false;
    const block = new ByteWriter()
      .bytes(new Uint8Array(6))
      .bytes(advert.nodeRandom)
      .u16(address)
      .toBytes();
    return keys.some(({ identityKey }) => {
      const hash = ecb(identityKey, { disablePadding: true }).encrypt(block).subarray(-8);
      return equalBytes(hash, advert.nodeHash);
    });
  };
