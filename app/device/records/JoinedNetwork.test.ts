/*
 * Checks how a controller's reply on joining a network is read: a broken name costs only the name,
 * not the address.
 */
import { expect, it } from 'vitest';
import { readJoinedController } from './JoinedNetwork';

const mac = [0xa0, 0xb0, 0xc0, 0, 0, 1];

it.each([
  ['its address and its name', [0, 0, 0, ...mac, 6, 0x4c, 0x61, 0x6d, 0x70, 0, 0], 'Lamp'],
  ['a name that is cut off', [0, 0, 0, ...mac, 4, 0x4c], undefined],
  ['a name in no known writing', [0, 0, 0, ...mac, 1, 0xff], undefined],
  ['no name', [0, 0, 0, ...mac, 0], undefined],
])('a controller that has joined tells %s', (_, reply, name) => {
  const told = { mac: 'A0B0C0000001', ...(name && { name }) };
  expect(readJoinedController(Uint8Array.from(reply))).toEqual(told);
});

// Nine bytes hold just the result and the address; without at least one more, even the address is
// left out.
it('one that says less keeps its identity', () => {
  expect(readJoinedController(Uint8Array.from([0, 0, 0, ...mac]))).toEqual({});
});
