import { type LookupAddress, lookup } from 'node:dns';
import { BlockList, isIP, type LookupFunction } from 'node:net';

/** This machine, the network around it, and what the protocols reserve. */
const inside = new BlockList();
for (const [network, bits] of [
  ['0.0.0.0', 8],
  ['10.0.0.0', 8],
  ['100.64.0.0', 10],
  ['127.0.0.0', 8],
  ['169.254.0.0', 16],
  ['172.16.0.0', 12],
  ['192.0.0.0', 24],
  ['192.168.0.0', 16],
  ['198.18.0.0', 15],
  ['224.0.0.0', 3],
] as const) {
  inside.addSubnet(network, bits, 'ipv4');
}
/** Of IPv6, only this range is the Internet. Two parts of it are tunnels back to IPv4 addresses. */
const newInternet = new BlockList();
newInternet.addSubnet('2000::', 3, 'ipv6');
const detours = new BlockList();
detours.addSubnet('2001::', 32, 'ipv6');
detours.addSubnet('2002::', 16, 'ipv6');

export function isPublicAddress(address: string): boolean {
  if (isIP(address) === 4) return !inside.check(address);
  const isNew = isIP(address) === 6 && newInternet.check(address, 'ipv6');
  return isNew && !detours.check(address, 'ipv6');
}

const refusal = (name: string) => new Error(`${name} is no address in the Internet`);

/** `lookupPublic` only sees names: a connection to an address in numbers needs no lookup. */
export function checkNumbers(hostname: string): void {
  const address = hostname.replace(/^\[|\]$/g, '');
  if (isIP(address) && !isPublicAddress(address)) throw refusal(hostname);
}

/** Finds the addresses of a name: the connection goes to none but these. */
export const lookupPublic: LookupFunction = (hostname, options, callback) => {
  lookup(hostname, { ...options, all: true }, (error, found: LookupAddress[]) => {
    const [first] = found ?? [];
    if (error || !first) callback(error ?? refusal(hostname), '');
    else if (!found.every(({ address }) => isPublicAddress(address))) {
      callback(refusal(hostname), '');
    } else if (options.all) callback(null, found);
    else callback(null, first.address, first.family);
  });
};
