/*
 * Checks delivery, loss and leaving on the simulated network, with sockets of several machines in
 * one process. Without realPauses nothing waits for real, so the tests need no timing of their
 * own.
 */
import { expect, test } from 'vitest';
import { pause } from '../app/base/waiting';
import type { Datagram, UdpSocket } from '../app/platform/Network';
import { SimulatedNetwork } from './SimulatedNetwork';

const bytes = (...values: number[]) => Uint8Array.from(values);

/**
 * The returned array goes on filling, so call this before anything is sent.
 */
function heardBy(socket: UdpSocket): Datagram[] {
  const heard: Datagram[] = [];
  socket.onDatagram((datagram) => heard.push(datagram));
  return heard;
}

test('a broadcast reaches every machine that listens on the port, an answer only the one asked', async () => {
  const network = new SimulatedNetwork();
  const phone = await network.join('10.0.0.2').openUdp({ broadcast: true });
  const lamps = await Promise.all(
    ['10.0.0.3', '10.0.0.4'].map((address) => network.join(address).openUdp({ port: 5000 })),
  );
  // Same port, but its broadcast address ends in 1.255 and the phone's in 0.255, so neither
  // broadcast reaches it.
  const elsewhere = heardBy(await network.join('10.0.1.5').openUdp({ port: 5000 }));
  for (const lamp of lamps) {
    lamp.onDatagram(({ address, port, data }) => void lamp.send([data, bytes(9)], address, port));
  }
  const answers = heardBy(phone);

  await phone.send([bytes(1)], '255.255.255.255', 5000);
  await phone.send([bytes(2)], '10.0.0.255', 5000);
  // The lamps answer from inside their listeners; this gives those answers time to arrive.
  await pause(0);

  const from = (address: string) =>
    answers.filter((answer) => answer.address === address).map(({ data }) => data[0]);
  // Each broadcast brings two packets back, the echo and then a 9: 1, 9 for the first and 2, 9 for
  // the second.
  expect(from('10.0.0.3')).toEqual([1, 9, 2, 9]);
  expect(from('10.0.0.4')).toEqual([1, 9, 2, 9]);
  expect(elsewhere).toEqual([]);
});

test('a silent machine misses everything, and a machine that leaves ends its sockets', async () => {
  const network = new SimulatedNetwork();
  const phone = await network.join('10.0.0.2').openUdp();
  const lamp = network.join('10.0.0.3');
  const socket = await lamp.openUdp({ port: 5000 });
  const heard = heardBy(socket);

  lamp.silent = true;
  await phone.send([bytes(1)], '10.0.0.3', 5000);
  // Loss is decided when a datagram is sent, so hearing again doesn't bring back the 1.
  lamp.silent = false;
  lamp.lost = ({ data }) => data[0] === 2;
  await phone.send([bytes(2), bytes(3)], '10.0.0.3', 5000);
  expect(heard.map(({ data }) => data[0])).toEqual([3]);

  const endings: (Error | undefined)[] = [];
  socket.onClosed((error) => endings.push(error));
  // Leaving also frees the address; otherwise the join at the end would throw.
  lamp.leave();
  expect(endings).toHaveLength(1);
  await expect(socket.send([bytes(4)], '10.0.0.2', 1)).rejects.toThrow('closed');
  network.join('10.0.0.3');
});
