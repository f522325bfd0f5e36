/*
 * Checks that a loopback address goes through the page's origin only if the page itself came from
 * another machine, with path and query kept as written.
 */
import { expect, test } from 'vitest';
import { browserAddress } from './browserAddress';

test('only what lies on the host’s machine takes the way through the host, and only from elsewhere', () => {
  const phone = { hostname: '192.168.1.5', origin: 'https://192.168.1.5:4680' };
  const here = { hostname: '127.0.0.1', origin: 'http://127.0.0.1:4680' };
  const own = 'http://127.0.0.1:9123/site/page?a=b%20c';
  expect(browserAddress(own, phone)).toBe(`${phone.origin}/passed-on/site/page?a=b%20c`);
  expect(browserAddress(own, here)).toBe(own);
  // The second merely begins like a loopback address, and the last is no full URL.
  for (const other of ['https://lights.example/a', 'http://127.0.0.1.example/a', 'picture']) {
    expect(browserAddress(other, phone)).toBe(other);
  }
});
