import { parseUrl } from '../base/parseUrl';

/** Below it, the host passes on what its own machine has for browsers. */
export const PASSED_ON_PATH = '/passed-on';

const isOwnMachine = (hostname: string) => /^(127\.[\d.]+|localhost|\[::1\])$/.test(hostname);

/**
 * Under which address the browser itself gets a picture or a web page. What lies on the host's own
 * machine, a phone has only through the host.
 */
export function browserAddress(
  address: string,
  page: Pick<Location, 'hostname' | 'origin'> = location,
): string {
  const url = parseUrl(address);
  if (!url || !isOwnMachine(url.hostname) || isOwnMachine(page.hostname)) return address;
  return page.origin + PASSED_ON_PATH + url.pathname + url.search;
}
