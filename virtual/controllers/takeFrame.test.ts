/*
 * Sends hand-typed datagrams from a desk to a node on a simulated network and looks at the colors
 * its outputs then hold.
 */
import { expect, test } from 'vitest';
import { SimulatedNetwork } from '../SimulatedNetwork';
import { DISCOVERY_PORT } from '../wire/numbers';
import { LanPresence } from './LanPresence';
import { quilletNode } from './models';

/** "Art-Net", data for lights, version 14, sequence and output of the desk; then universe and length. */
const DESK = '41 72 74 2D 4E 65 74 00 00 50 00 0E 00 00';

const bytesOf = (hex: string) =>
  Uint8Array.from(hex.split(' '), (digits) => Number.parseInt(digits, 16));

test('a lighting desk lights the outputs by the universes that the node was given', async () => {
  const network = new SimulatedNetwork();
  const node = quilletNode();
  await LanPresence.join(node, network.join('10.0.0.20'));
  const desk = await network.join('10.0.0.3').openUdp();
  const send = async (...universes: string[]) => {
    const datagrams = universes.map((universe) => bytesOf(`${DESK} ${universe}`));
    await desk.send(datagrams, '10.0.0.20', DISCOVERY_PORT);
    await Promise.resolve();
  };
  const shown = () => [...node.memory.outputs].map(([output, colors]) => [output, ...colors]);
  // Output 0 gets universes 0x10f and 0x110, output 2 gets 0x111, and the other two get none.
  node.memory.artNet = {
    startUniverse: 0x10f,
    channelsPerUniverse: 3,
    portUniverseCounts: [2, 0, 1, 0],
  };

  // The node isn't in the mode for desks yet, so nothing may be shown.
  await send('0F 01 00 04 FF 00 00 99');
  expect(shown()).toEqual([]);
  node.config.operationMode = 'artNet';
  await send('0F 01 00 04 FF 00 00 99', '10 01 00 04 00 FF 00 99', '11 01 00 04 00 00 FF 99');
  // Three universes that belong to no output: one past the last, one before the first, and one
  // that matches in its low byte alone. The fourth channel, 99 above, is cut off as well.
  await send('12 01 00 04 01 02 03 04', '0E 01 00 04 01 02 03 04', '0F 00 00 04 01 02 03 04');
  expect(shown()).toEqual([
    [0, 255, 0, 0, 0, 255, 0],
    [2, 0, 0, 255],
  ]);
  // A packet that ends too early changes nothing.
  await send('0F 01 00 04 01');
  expect(shown()[0]).toEqual([0, 255, 0, 0, 0, 255, 0]);
});
