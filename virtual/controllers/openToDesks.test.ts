/*
 * Runs the node's desk door over real UDP sockets on loopback addresses. A desk asks by broadcast,
 * the replies are compared byte by byte, then the desk sends one frame straight to the node and
 * its levels must turn up in the node's memory. Both halves use the same node and sockets, so the
 * order matters.
 */
import { randomInt } from 'node:crypto';
import { expect, onTestFinished, test } from 'vitest';
import { UdpNetwork } from '../../host/UdpNetwork';
import { DISCOVERY_PORT } from '../wire/numbers';
import { quilletNode } from './models';
import { openToDesks } from './openToDesks';

const LETTERS = '41 72 74 2D 4E 65 74 00';
const bytesOf = (hex: string) =>
  Uint8Array.from(hex.split(' '), (digits) => Number.parseInt(digits, 16));

test('a desk program finds the node by a call to all, and lights its outputs', async () => {
  const subnet = `127.${randomInt(1, 255)}.${randomInt(1, 255)}`;
  const broadcast = '127.255.255.255';
  const place = (address: string) => new UdpNetwork(() => ({ address }), address);
  const node = quilletNode({ name: 'Stage', mac: 'A0B0C0110004' });
  node.config.operationMode = 'artNet';
  // Three universes follow from this: 0x12e, 0x12f and 0x130. The first two share 0x12 above their
  // last hex digit and fit one reply, while 0x130 needs a second.
  node.memory.artNet = {
    startUniverse: 0x12e,
    channelsPerUniverse: 6,
    portUniverseCounts: [1, 2, 0, 0],
  };
  onTestFinished(await openToDesks(node, place(`${subnet}.2`), place(broadcast)));
  // Asking from DISCOVERY_PORT itself leaves one port to answer, so no reply comes twice.
  const desk = await place(`${subnet}.1`).openUdp({ port: DISCOVERY_PORT, broadcast: true });
  onTestFinished(() => desk.close());
  const replies: Uint8Array[] = [];
  // Others on this machine may hear the call, too.
  desk.onDatagram(({ address, data }) => {
    if (address === `${subnet}.2`) replies.push(data);
  });
  await desk.send([bytesOf(`${LETTERS} 00 20 00 0E 00 00`)], broadcast, DISCOVERY_PORT);
  await expect.poll(() => replies.length).toBe(2);
  const [first, second] = replies.map((reply) => Buffer.from(reply));
  expect(first).toHaveLength(239);
  const ip = subnet.split('.').slice(1).map(Number);
  expect([...(first?.subarray(0, 26) ?? [])]).toEqual([
    ...bytesOf(`${LETTERS} 00 21`),
    ...[127, ...ip, 2],
    ...bytesOf('36 19 00 01 01 02 00 00 00 00 00 00'),
  ]);
  expect(first?.toString('utf8', 26, 32)).toBe('Stage\0');
  // Two outputs, then those that begin with other numbers.
  expect([...(first?.subarray(172, 194) ?? [])]).toEqual([
    ...[0, 2, 0x80, 0x80, 0, 0, 0, 0, 0, 0, 0x80, 0x80, 0, 0, 0, 0, 0, 0, 14, 15, 0, 0],
  ]);
  expect(first?.toString('hex', 201, 207)).toBe('a0b0c0110004');
  // The second reply tells of 0x130 alone: 1 and 3 lead, one output, last digit 0, reply number 2.
  expect([second?.[18], second?.[19], second?.[173], second?.[190], second?.[211]]).toEqual([
    1, 3, 1, 0, 2,
  ]);

  await desk.send(
    [bytesOf(`${LETTERS} 00 50 00 0E 00 00 2E 01 00 06 FF 80 00 01 02 03`)],
    `${subnet}.2`,
    DISCOVERY_PORT,
  );
  // The frame names its universe low byte first, 2E 01 for 0x12e, which is output 0.
  await expect.poll(() => [...(node.memory.outputs.get(0) ?? [])]).toEqual([255, 128, 0, 1, 2, 3]);
});
