/*
 * Takes the external IPv4 addresses of this machine and derives the broadcast address of each from
 * its netmask.
 */
import { networkInterfaces } from 'node:os';
import type { NetworkInfo } from '../app/platform/Network';

/** This machine's place in the local network; given addresses go before found ones. */
export function ownNetwork(given: NetworkInfo): NetworkInfo {
  const found = Object.values(networkInterfaces())
    .flatMap((addresses) => addresses ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address, netmask }) => ({ address, broadcast: broadcastOf(address, netmask) }));
  // No interface may have the given address: `own` is then undefined, and no broadcast address is
  // added.
  const own = given.address ? found.find(({ address }) => address === given.address) : found[0];
  const others = found.map(({ address }) => address).filter((address) => address !== own?.address);
  return { ...own, others, ...given };
}

export function broadcastOf(address: string, netmask: string): string {
  const mask = netmask.split('.').map(Number);
  const numbers = address.split('.').map(Number);
  return numbers.map((number, index) => number | (~(mask[index] ?? 255) & 255)).join('.');
}
