import { expect, it } from 'vitest';
import { COMMAND_PORT, LAN_MAGIC } from '../../app/device/protocol';
import { SimulatedNetwork } from '../SimulatedNetwork';
import { tarnelStrip } from './models';
import { SimulatedLan } from './SimulatedLan';

it('does what a packet from the network says, and answers its sender', async () => {
  const network = new SimulatedNetwork();
  const lan = new SimulatedLan(network);
  const strip = await lan.plugIn(tarnelStrip({ name: 'Shelf' }), '10.0.0.20');
  const phone = await network.join('10.0.0.2').openUdp();
  const answer = new Promise((resolve) => phone.onDatagram(({ data }) => resolve([...data])));

  const key = 0x5a;
  const packet = Uint8Array.from([...LAN_MAGIC, 80, key ^ 78, 0, 0, 0, 1, 0 ^ key]);
  await phone.send([packet], '10.0.0.20', COMMAND_PORT);

  expect(await answer).toEqual([...LAN_MAGIC, 80, 0, 0, 0, 0, 0]);
  expect(strip.isOn).toBe(false);
  expect(strip.receivedOf('turnOnOff')).toMatchObject([{ args: [0], over: 'lan' }]);
});
