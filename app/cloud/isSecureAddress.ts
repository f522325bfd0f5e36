import { parseUrl } from '../base/parseUrl';

/**
 * Whether nobody on the way can exchange what comes from an address. Those of this machine itself
 * lead nowhere else.
 */
export function isSecureAddress(address: string): boolean {
  const { protocol, hostname } = parseUrl(address) ?? {};
  const isHere = hostname === 'localhost' || /^127\.[\d.]+$/.test(hostname ?? '');
  return protocol === 'https:' || (protocol === 'http:' && isHere);
}
