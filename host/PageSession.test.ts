import { expect, test } from 'vitest';
import { BleCodec } from '../app/device/command/PacketCodec';
import { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import type { BleFoundDevice } from '../app/platform/Bluetooth';
import type { FirmwareJobState } from '../app/platform/FirmwareWriter';
import type { HostCalls } from '../app/platform/host/protocol';
import { Rpc } from '../app/platform/host/Rpc';
import { MOST_TOGETHER, sendTogether, toWire } from '../app/platform/host/wire';
import { testPlatform } from '../tests/testPlatform';
import { sceneStrip } from '../virtual/controllers/models';
import { makeImage } from '../virtual/firmware/image';
import { DATA_CHARACTERISTIC } from '../virtual/radio/VirtualPeripheral';
import { VirtualRadio } from '../virtual/radio/VirtualRadio';
import { SimulatedNetwork } from '../virtual/SimulatedNetwork';
import { hostPlatform } from './hostFixture';
import { PageSession } from './PageSession';

/** The code of its command. */
const RENAME = 3;

test('a socket that opens while its page goes away is closed again', async () => {
  const outside = testPlatform();
  let open: () => void = () => undefined;
  const isAllowed = new Promise<void>((resolve) => {
    open = resolve;
  });
  const network = {
    info: () => outside.network.info(),
    wifiName: () => outside.network.wifiName(),
    gateway: () => outside.network.gateway(),
    openUdp: (options: object) => isAllowed.then(() => outside.network.openUdp(options)),
  };
  const page: Rpc<HostCalls> = new Rpc(
    (message) => session.receive(message),
    () => () => undefined,
  );
  const session = new PageSession(hostPlatform({ network }), (message) => page.receive(message));

  page.call('openUdp', { port: 6000 }).catch(() => undefined);
  await session.end();
  open();
  // The next page needs the port.
  await expect.poll(() => outside.network.openUdp({ port: 6000 })).toBeDefined();
});

test('a phone that takes more than its share leaves the others theirs', async () => {
  const platform = hostPlatform();
  const busy: string[] = [];
  const others = { changedElsewhere() {}, busyElsewhere: (light: string) => busy.push(light) };
  platform.news.join(others);
  let wire = new Uint8Array();
  const send = sendTogether((together) => {
    wire = Uint8Array.from(together);
  });
  const session = new PageSession(platform, () => undefined);
  const lights = Array.from({ length: MOST_TOGETHER }, (_, index) => `light ${index}`);
  for (const light of lights) send(toWire([0, 'tellBusy', [light, true]]));
  await Promise.resolve();
  session.receive(wire);
  expect(busy).toEqual(lights.slice(0, 4));

  const again = wire.subarray(4);
  const twice = Uint8Array.from([...wire, ...again]);
  expect(() => session.receive(twice)).toThrow('too long');
  await session.end();
});

test('a light gets all of a command whose page goes away', async () => {
  const simulated = new SimulatedNetwork({ realPauses: true });
  const bluetooth = new VirtualRadio();
  const strip = sceneStrip();
  const { id } = bluetooth.place(strip, { mtu: 23 });
  const lamp = await simulated.join('10.0.0.3').openUdp({ port: 5000 });
  const heard: number[] = [];
  lamp.onDatagram(({ data }) => heard.push(...data));
  const platform = hostPlatform({ bluetooth, network: simulated.join('10.0.0.2') });
  const page: Rpc<HostCalls> = new Rpc(
    (message) => session.receive(message),
    () => () => undefined,
  );
  const session = new PageSession(platform, (message) => page.receive(message));
  const socket = await page.call('openUdp', {});
  await page.callNamed('bluetooth.connect', [id, 1000]);

  const packets = [1, 2, 3].map((byte) => Uint8Array.of(byte));
  void page.call('sendUdp', socket, packets, '10.0.0.3', 5000, 20);
  const name = [...new TextEncoder().encode('Over the old piano')];
  const command = new BleCodec(20, strip.model).encode(RENAME, 0, name);
  expect(command.length).toBeGreaterThan(1);
  void page.callNamed('bluetooth.write', [id, '', DATA_CHARACTERISTIC, command, 20]);
  await session.end();
  await expect.poll(() => heard).toEqual([1, 2, 3]);
  await expect.poll(() => strip.name).toBe('Over the old piano');
});

test('a light gets the rest of its firmware when the page has gone, and nobody cuts in', async () => {
  const keys = { firstLoader: '', secondLoader: '', unlockSequence: 'ab'.repeat(7) };
  const bluetooth = new VirtualRadio({ keys });
  const strip = sceneStrip({ mcuType: 6 });
  const { id } = bluetooth.place(strip);
  const firmware = new FirmwareJobs(bluetooth, keys);
  const platform = hostPlatform({ bluetooth, firmware });
  const openPage = () => {
    const states: FirmwareJobState[] = [];
    const page: Rpc<HostCalls> = new Rpc(
      (message) => session.receive(message),
      () => (state: FirmwareJobState) => states.push(state),
    );
    const session = new PageSession(platform, (message) => page.receive(message));
    return { page, session, states };
  };
  const first = openPage();
  await first.page.callNamed('bluetooth.connect', [id, 1000]);
  await first.page.callNamed('bluetooth.disconnect', [id]);
  const image = makeImage(130, 3000);
  const job = { device: 'strip', deviceId: id, mcuType: 6, version: 130, image };
  await first.page.callNamed('firmware.start', [job]);
  await first.session.end();

  const second = openPage();
  await expect(second.page.callNamed('bluetooth.connect', [id, 1000])).rejects.toThrow('firmware');
  await second.page.callNamed('bluetooth.disconnect', [id]);
  await firmware.settled();
  expect(strip.memory.firmware).toEqual(image);
  const state = { device: 'strip', isAway: false, written: 1, end: 'written' };
  expect(await second.page.callNamed('firmware.states', [])).toEqual([state]);
});

test('who wants a light that another phone has reads whose phone that is', async () => {
  const bluetooth = new VirtualRadio();
  const { id } = bluetooth.place(sceneStrip());
  const platform = hostPlatform({ bluetooth });
  const open = (phone: string, name: string) => {
    let found: BleFoundDevice[] = [];
    const functions = {
      whoLooks: async () => ({ isThere: true, name }),
      devicesFound: (devices: BleFoundDevice[]) => {
        found = devices;
      },
    };
    const page: Rpc<HostCalls> = new Rpc(
      (message) => session.receive(message),
      (call) => functions[call as keyof typeof functions] ?? (() => undefined),
    );
    const session = new PageSession(platform, (message) => page.receive(message), {
      name: phone,
    });
    return { page, found: () => found };
  };
  const [anna, ben] = [open('iPhone', 'Anna'), open('Pixel 7', 'Ben')];
  await ben.page.callNamed('bluetooth.startDiscovery', [{ clear: false, aliveMs: 9000 }]);
  await expect.poll(ben.found).toHaveLength(1);
  await anna.page.callNamed('bluetooth.connect', [id, 1000]);
  const heldBy = { phone: 'Anna (iPhone)' };
  await expect(ben.page.callNamed('bluetooth.connect', [id, 1000])).rejects.toMatchObject({
    details: heldBy,
  });
  await expect.poll(ben.found, { timeout: 3000 }).toMatchObject([{ heldBy }]);
});
