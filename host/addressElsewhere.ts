import type { Socket } from 'node:net';

/** The address of a caller; nothing for this machine itself, which has several addresses. */
export function addressElsewhere({
  remoteAddress = '',
  localAddress,
}: Pick<Socket, 'remoteAddress' | 'localAddress'>): string | undefined {
  const address = remoteAddress.replace(/^::ffff:/, '');
  const isHere = remoteAddress === localAddress || address === '::1' || address.startsWith('127.');
  return isHere || address === '' ? undefined : address;
}
