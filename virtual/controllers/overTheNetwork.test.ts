/*
 * Runs one story twice, over a simulated network and over real UDP on loopback addresses: four
 * controllers are found, one is connected and switched off, then it moves to another address and
 * must still obey. Both kinds of network hide behind the same small interface, so the story
 * doesn't know which it has. What a test opens is pushed to a shared list of endings, which is
 * worked off after it.
 */
import { randomInt } from 'node:crypto';
import { afterEach, describe, expect, it } from 'vitest';
import { discoveryOn } from '../../app/device/discovery/discoveryFixture';
import { LanTransport } from '../../app/device/link/transports/LanTransport';
import { DeviceController } from '../../app/device/session/DeviceController';
import type { Network } from '../../app/platform/Network';
import { UdpNetwork } from '../../host/UdpNetwork';
import { SimulatedNetwork } from '../SimulatedNetwork';
import { LanPresence } from './LanPresence';
import { quilletNode, tarnelStrip, voskerMatrix, whiteStrip } from './models';
import type { VirtualController } from './VirtualController';

const endings: (() => unknown)[] = [];
afterEach(async () => {
  // Last opened, first closed, one after the other: the controller disconnects and the scan stops
  // before the machines they talk to leave. The splice empties the list for the next test.
  for (const end of endings.splice(0).reverse()) await end();
});

/** A network on which machines are known by the last number of their address. */
interface TestNetwork {
  phone: Network;
  /**
   * Gives the function that takes the controller off the network again, so that it can be plugged
   * in elsewhere.
   */
  plugIn(controller: VirtualController, machine: number): Promise<() => Promise<void>>;
}

function simulated(): TestNetwork {
  const network = new SimulatedNetwork();
  return {
    phone: network.join('10.0.0.2'),
    plugIn: async (controller, machine) => {
      const place = network.join(`10.0.0.${machine}`);
      await LanPresence.join(controller, place);
      return async () => place.leave();
    },
  };
}

/** Its own addresses keep it apart from whatever else runs on this machine. */
function loopback(): TestNetwork {
  const subnet = `127.${randomInt(1, 255)}.${randomInt(1, 255)}`;
  const broadcast = '127.255.255.255';
  const place = (address: string) => new UdpNetwork(() => ({ address, broadcast }), address);
  return {
    phone: place(`${subnet}.2`),
    plugIn: async (controller, machine) => {
      const own = place(`${subnet}.${machine}`);
      // The third argument is a second place at the broadcast address, beside the controller's
      // own.
      const presence = await LanPresence.join(controller, own, place(broadcast));
      return () => presence.leave();
    },
  };
}

describe.each([
  ['a simulated network', simulated],
  ['UDP on this machine', loopback],
])('over %s', (_, open) => {
  it('finds every controller, drives one and follows it to a new address', async () => {
    const { phone, plugIn } = open();
    const strip = tarnelStrip({ mac: randomMac() });
    const others = [whiteStrip, voskerMatrix, quilletNode].map((make) =>
      make({ mac: randomMac() }),
    );
    const unplug = await plugIn(strip, 20);
    for (const [index, other] of others.entries()) endings.push(await plugIn(other, 30 + index));

    const { scanner, manager } = discoveryOn(phone);
    const scan = scanner.startScan('test');
    endings.push(() => scan.stop());
    // Others on the same machine may answer as well.
    const find = ({ mac }: VirtualController) => manager.seen.find((device) => device.mac === mac);
    // Polled, as answers come in their own time; the four are the strip and the three others.
    await expect.poll(() => [strip, ...others].filter(find)).toHaveLength(4);

    const device = find(strip);
    if (!device) throw new Error('not found');
    const controller = new DeviceController(device, {
      lan: ({ address, heartbeatCode }) => new LanTransport(phone, address, heartbeatCode),
    });
    endings.push(() => controller.disconnect());
    await controller.connect();
    expect(device).toMatchObject({ link: 'ready', config: { versionName: 'V3.1.2' } });
    await controller.operations.turnOnOff(false);
    await expect.poll(() => strip.isOn).toBe(false);

    await unplug();
    // Same strip and same hardware address, but machine 21 instead of 20, so the device found
    // before must take on the new address rather than a second one appear.
    endings.push(await plugIn(strip, 21));
    scanner.startScan('again').stop();
    await expect.poll(() => device.addresses.get('lan')).toMatch(/\.21$/);
    // Sends the command anew at each poll, so one that is lost during the move doesn't fail the
    // test.
    const switchOn = async () => {
      await controller.operations.turnOnOff(true);
      return strip.isOn;
    };
    await expect.poll(switchOn).toBe(true);
  });
});

/**
 * From 2 ** 40 on there are at least eleven hexadecimal digits, and the padding makes them twelve.
 * The first byte stays between 01 and 7f.
 */
const randomMac = () =>
  randomInt(2 ** 40, 2 ** 47)
    .toString(16)
    .padStart(12, '0');
