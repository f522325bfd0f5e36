/*
 * Exchanges real datagrams between the network under test and plain Node sockets on this machine.
 * The plain sockets play the lamp, the program that already has a port, and the stage. They bind
 * to port 0, so the system picks a free port and the tests don't depend on a fixed one.
 */
import { createSocket, Socket } from 'node:dgram';
import { once } from 'node:events';
import { expect, onTestFinished, test, vi } from 'vitest';
import { pause } from '../app/base/waiting';
import { UdpNetwork } from './UdpNetwork';

const bytes = (...values: number[]) => Uint8Array.from(values);

test('datagrams travel on the loopback interface, in order and spaced', async () => {
  const lamp = createSocket('udp4').bind(0, '127.0.0.1');
  onTestFinished(() => void lamp.close());
  await once(lamp, 'listening');
  const { port } = lamp.address();
  const heard: number[] = [];
  lamp.on('message', (data, sender) => {
    heard.push(data[0] as number);
    // Only the third packet is answered, to the port it came from, so the answer also shows that
    // the series got through.
    if (data[0] === 3) lamp.send(bytes(9), sender.port, sender.address);
  });

  const phone = await new UdpNetwork(() => ({})).openUdp();
  const answered = new Promise((resolve) => phone.onDatagram(resolve));
  const startedAt = performance.now();
  // Three packets have two gaps of 20 ms, 40 ms in all; the limit of 35 leaves some room.
  await phone.send([bytes(1), bytes(2), bytes(3)], '127.0.0.1', port, 20);
  // Each of the two timers may fire more than a millisecond early, never much.
  expect(performance.now() - startedAt).toBeGreaterThan(35);
  expect(await answered).toMatchObject({ address: '127.0.0.1', port, data: Buffer.of(9) });
  expect(heard).toEqual([1, 2, 3]);

  await phone.repeat(bytes(7), '127.0.0.1', port, 5);
  await once(lamp, 'message');
  await once(lamp, 'message');
  await phone.close();
  // What had left before arrives before this, however busy the machine is.
  lamp.send(bytes(8), port, '127.0.0.1');
  await expect.poll(() => heard).toContain(8);
  // Time for six more repeats at 5 ms. If closing hadn't stopped them, a 7 would follow the 8.
  await pause(30);
  expect(heard.at(-1)).toBe(8);
});

test('a taken port is an error, and leaves no socket behind', async () => {
  const network = new UdpNetwork(() => ({}));
  const taken = createSocket('udp4').bind(0);
  onTestFinished(() => void taken.close());
  await once(taken, 'listening');
  // Watched on the prototype, because the socket that fails is created inside `openUdp` and never
  // handed out.
  const close = vi.spyOn(Socket.prototype, 'close');
  await expect(network.openUdp({ port: taken.address().port })).rejects.toThrow('EADDRINUSE');
  expect(close).toHaveBeenCalledOnce();
});

test('what begins otherwise is for another program', async () => {
  const network = new UdpNetwork(() => ({}), '127.0.0.1');
  const stage = createSocket('udp4').bind(0, '127.0.0.1');
  onTestFinished(() => void stage.close());
  await once(stage, 'listening');
  const socket = await network.openUdp({ startsWith: bytes(1, 2) });
  onTestFinished(() => socket.close());
  // The socket's port isn't known here, so it sends first and the stage reads the port from the
  // sender.
  await socket.send([bytes(0)], '127.0.0.1', stage.address().port);
  const [, { port }] = (await once(stage, 'message')) as [Buffer, { port: number }];
  const heard: number[][] = [];
  socket.onDatagram(({ data }) => heard.push([...data]));
  // One is too short, one has the right bytes but not at its start, and one is empty. The match
  // goes last, so by its arrival the others would have been heard too.
  for (const data of [bytes(1), bytes(2, 1, 3), bytes(), bytes(1, 2, 3)]) {
    stage.send(data, port, '127.0.0.1');
  }
  await expect.poll(() => heard).toEqual([[1, 2, 3]]);
});
