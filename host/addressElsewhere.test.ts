/*
 * Checks that a caller from this machine gets no address, and that one from elsewhere gets its
 * own, without the prefix of mapped IPv4.
 */
import { expect, test } from 'vitest';
import { addressElsewhere } from './addressElsewhere';

test.each([
  ['127.0.0.1', '127.0.1.1', undefined],
  ['::1', '::1', undefined],
  ['192.168.1.5', '192.168.1.5', undefined],
  ['::ffff:192.168.1.7', '::ffff:192.168.1.5', '192.168.1.7'],
  ['fe80::7', 'fe80::5', 'fe80::7'],
])('whoever calls from %s at %s is at %s', (remoteAddress, localAddress, address) => {
  expect(addressElsewhere({ remoteAddress, localAddress })).toBe(address);
});
