/*
 * Checks on a simulated Wi-Fi that several phones can share one port, each hearing only what
 * passes its own filter, until the last one closes or the network goes.
 */
import { expect, test } from 'vitest';
import { SimulatedNetwork } from '../virtual/SimulatedNetwork';
import { SharedNetwork } from './SharedNetwork';

test('all phones hear what comes to a port that everybody knows, until the last has closed it', async () => {
  const wifi = new SimulatedNetwork();
  const own = wifi.join('10.0.0.2');
  const network = new SharedNetwork(own);
  const heard: string[] = [];
  const open = async (phone: string, startsWith: number) => {
    const options = { port: 6454, startsWith: Uint8Array.of(startsWith) };
    const socket = await network.openUdp(options);
    socket.onDatagram(({ data }) => heard.push(`${phone} ${data}`));
    return socket;
  };
  // The lamp answers with 1, so Eve, who waits for 2, must hear nothing although she shares the
  // port.
  const [anna, ben, other] = [await open('Anna', 1), await open('Ben', 1), await open('Eve', 2)];
  const lamp = await wifi.join('10.0.0.3').openUdp({ port: 6454 });
  lamp.onDatagram(({ address, port }) => void lamp.send([Uint8Array.of(1)], address, port));
  await anna.send([Uint8Array.of(5)], '10.0.0.3', 6454);
  await expect.poll(() => heard).toEqual(['Anna 1', 'Ben 1']);

  await anna.close();
  // Closing twice must not cost Ben the socket: he still gets his answer below.
  await anna.close();
  await other.close();
  await ben.send([Uint8Array.of(5)], '10.0.0.3', 6454);
  await expect.poll(() => heard).toEqual(['Anna 1', 'Ben 1', 'Ben 1']);
  const closed = new Promise((resolve) => ben.onClosed(resolve));
  // The machine itself leaves the network, and Ben must learn of it through the shared socket.
  own.leave();
  await closed;
  await expect(ben.send([Uint8Array.of(5)], '10.0.0.3', 6454)).rejects.toThrow('closed');
});
