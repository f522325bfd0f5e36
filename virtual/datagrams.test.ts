import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { argb } from '../app/base/color';
import { discoveryOn } from '../app/device/discovery/discoveryFixture';
import type { CommandTarget } from '../app/device/operations/CommandTarget';
import type { DeviceOperations } from '../app/device/operations/DeviceOperations';
import { defaultLfx } from '../app/device/records/Lfx';
import { home, soon } from '../app/device/session/sessionFixture';
import {
  carChannels,
  carLamp,
  melkarPair,
  pirrelLight,
  quilletNode,
  sceneStrip,
  sennikLight,
  tarnelStrip,
  voskerMatrix,
} from './controllers/models';
import type { VirtualController } from './controllers/VirtualController';

/*
 * Whole packets as real controllers take them, typed by hand. Where the app and the virtual
 * controllers are wrong alike, nothing else shows it.
 */

/** Has the app choose the key 5A for each packet, and 59 wherever any byte will do. */
const CHANCE = 89.5 / 255;

/** A Wednesday; connecting takes a moment, so that dots stand for the seconds. */
const NOW = new Date(2026, 0, 7, 12, 30, 15);

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  vi.spyOn(Math, 'random').mockReturnValue(CHANCE);
});
afterEach(() => {
  vi.useRealTimers();
});

const hexOf = (packet: Uint8Array) =>
  Array.from(packet, (byte) => byte.toString(16).padStart(2, '0').toUpperCase()).join(' ');

const ORANGE = argb(255, 128, 0);

const makers: Readonly<Record<number, () => VirtualController>> = {
  1: melkarPair,
  2: carChannels,
  3: pirrelLight,
  4: sennikLight,
  5: () => carChannels({ count: 8 }),
  10: () => pirrelLight({ model: 10 }),
  31: () => tarnelStrip({ model: 31 }),
  78: tarnelStrip,
  121: () => sceneStrip({ model: 121 }),
  126: sceneStrip,
  157: quilletNode,
  158: voskerMatrix,
  257: carLamp,
};

/** At half past seven. */
const timer = { id: 2, time: 27_000, repeat: [], action: 1, enabled: true, portActions: [] };

type Row = [
  model: number,
  datagram: string,
  act: (light: DeviceOperations) => Promise<unknown>,
  at?: CommandTarget,
];

const connect = async () => undefined;

const overTheNetwork: Row[] = [
  [78, '56 4F 52 4C 49 4E 00 05 00 00 00 00 00', connect],
  [78, '56 4F 52 4C 49 4E 00 50 14 00 00 00 01 5B', (light) => light.turnOnOff(true)],
  [78, '56 4F 52 4C 49 4E 00 61 14 00 00 00 02 92 6D', (light) => light.setSolidColorTemp(200, 55)],
  [158, '56 4F 52 4C 49 4E 00 53 C4 00 00 00 02 59 52', (light) => light.setLfxMode('regular', 8)],
  [157, '56 4F 52 4C 49 4E 00 22 00 00 00 00 00', connect],
  [157, '56 4F 52 4C 49 4E 00 18 C7 00 00 00 01 5B', (light) => light.turnOnOff(true)],
  [157, '56 4F 52 4C 49 4E 00 15 C7 00 00 00 01 68', (light) => light.setLightsBrightness(0.5)],
];

const overTheRadio: Row[] = [
  [31, '53 50 45 01 00 01 5B', (light) => light.turnOnOff(true)],
  [31, '53 51 45 01 00 02 5A DA', (light) => light.setLightsBrightness(0.5)],
  [31, '53 53 45 01 00 02 59 C8', (light) => light.setLfxMode('regular', 146)],
  [78, '53 52 14 01 00 04 A5 DA 5A 1A', (light) => light.setSolidColor(ORANGE, 0.25)],
  [121, '53 50 23 01 00 02 5B 5A', (light) => light.turnOnOff(false)],
  [121, '53 53 23 01 00 03 5B 59 59', (light) => light.setLfxMode('regular', 3)],
  [121, '53 5A 23 01 00 01 53', (light) => light.setSensitivity(9)],
  [126, '53 50 24 01 00 02 5B 5B', (light) => light.turnOnOff(true)],
  [158, '53 50 C4 01 00 01 5A', (light) => light.turnOnOff(false)],
  [158, '53 53 C4 01 00 02 59 50', (light) => light.setLfxMode('regular', 10)],
  [257, '53 50 5B 01 00 02 A5 5B', (light) => light.turnOnOff(true)],
  [1, 'AA 20 07 59 59 59 00 AF .. 02', connect],
  [1, 'AA 22 02 02 01', (light) => light.turnOnOff(true)],
  [1, 'AA 22 02 01 01', (light) => light.turnOnOff(true), { ports: 2 }],
  [1, 'AA 25 02 00 FF', (light) => light.setLightsBrightness(1), { ports: 1 }],
  [1, 'AA 23 02 00 19', (light) => light.setLfxMode('solidColor', 1), { ports: 1 }],
  [1, 'AA 33 0C 00 AF .. 02 02 00 01 00 69 78 01 80', (light) => light.saveTimingTask(timer)],
  [1, 'AA 34 01 02', (light) => light.removeTimingTask(2)],
  [2, '88 8F 00', connect],
  [2, '88 93 0C 00 AF .. 02 02 00 01 00 69 78 01 80', (light) => light.saveTimingTask(timer)],
  [2, '88 94 01 02', (light) => light.removeTimingTask(2)],
  [2, '88 82 02 FF 00', (light) => light.turnOnOff(false)],
  [2, '88 87 03 04 00 C8', (light) => light.setLfxPixelCount(200), { ports: 4 }],
  [5, '88 89 05 80 FF 80 00 FF', (light) => light.setSolidColor(ORANGE, 1), { ports: 128 }],
  [3, '02 07 59 59 59 00 AF .. 02', connect],
  [3, '15 01 20', (light) => light.setLfxMode('regular', 32)],
  [3, '13 04 FF 00 00 80', (light) => light.setSolidColor(argb(128, 0, 0), 0.5)],
  [3, '15 01 CC', (light) => light.setLfxMode('solidColorW', 1)],
  [3, '22 01 01 0A FF FF 00 00 00 00', (light) => light.resetLfx(defaultLfx())],
  [3, '1B 0C 00 AF .. 02 02 00 01 00 69 78 01 80', (light) => light.saveTimingTask(timer)],
  [3, '1C 01 02', (light) => light.removeTimingTask(2)],
  [10, '16 01 02', (light) => light.setLfxLoopMode('rhythm')],
  [4, 'A0 60 07 59 59 00 AF .. 02 00', connect],
  [4, 'A0 70 00', connect],
  [4, 'A0 63 01 C9', (light) => light.setLfxMode('rhythm', 201)],
  [4, 'A0 76 02 80 00', (light) => light.setSolidWhiteBrightness(0.5)],
  [4, 'A0 67 01 07', (light) => light.setLfxSpeed(7)],
  [4, 'A0 6E 0C 00 AF .. 02 02 00 01 00 69 78 01 80', (light) => light.saveTimingTask(timer)],
  [4, 'A0 6F 01 02', (light) => light.removeTimingTask(2)],
];

/** All that a light has heard and said after it was connected and `act` was done. */
async function packetsOf([model, , act, at]: Row, way: 'lan' | 'bluetooth') {
  const virtual = makers[model]?.() as VirtualController;
  const packets: string[] = [];
  virtual.loses = (packet) => {
    packets.push(hexOf(packet));
    return false;
  };
  const controller = await home().find(virtual, { over: [way] });
  await soon(controller.connect());
  await soon(act(at ? controller.at(at) : controller.operations));
  expect(virtual.misunderstood).toEqual([]);
  return packets;
}

test.each(overTheNetwork)('a light of model %i over the network: %s', async (...row) => {
  const [, datagram] = row;
  expect(await packetsOf(row, 'lan')).toContain(datagram);
});

test.each(overTheRadio)('a light of model %i over the radio: %s', async (...row) => {
  const [, datagram] = row;
  const packets = await packetsOf(row, 'bluetooth');
  expect(packets).toContainEqual(expect.stringMatching(`^${datagram}$`));
});

test('what a light has no command for is refused, and changes nothing', async () => {
  const pair = melkarPair();
  const controller = await home().find(pair, { over: ['bluetooth'] });
  await soon(controller.connect());
  const { length } = pair.received;
  await expect(controller.operations.setLfxLoopMode('regular')).rejects.toThrow('Unsupported');
  expect(controller.device.config.ports.get(1)?.lfxLoopMode).toBe('single');
  expect(pair.received).toHaveLength(length);
});

test('a call for all controllers, and the port it goes to', async () => {
  const { network, phone } = home();
  const socket = await network.join('10.0.0.3').openUdp({ port: 6454 });
  const heard: string[] = [];
  socket.onDatagram(({ data }) => heard.push(hexOf(data)));
  const scan = discoveryOn(phone).scanner.startScan('test');
  await vi.advanceTimersByTimeAsync(100);
  scan.stop();
  expect(heard).toContain('54 61 76 4E 65 74 00 20 00 00 00 00 02 E0');
});
