import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { argb } from '../app/base/color';
import { discoveryOn } from '../app/device/discovery/discoveryFixture';
import type { DeviceController } from '../app/device/session/DeviceController';
import { home, soon } from '../app/device/session/sessionFixture';
import {
  quilletNode,
  sceneStrip,
  sennikLight,
  tarnelStrip,
  voskerMatrix,
  whiteStrip,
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

type Act = (controller: DeviceController) => Promise<unknown>;

const connect: Act = async () => undefined;
const turnOn: Act = ({ operations }) => operations.turnOnOff(true);

const hexOf = (packet: Uint8Array) =>
  Array.from(packet, (byte) => byte.toString(16).padStart(2, '0').toUpperCase()).join(' ');

it.each<[string, () => VirtualController, 'lan' | 'bluetooth', Act, string]>([
  ['a heartbeat', tarnelStrip, 'lan', connect, '56 4F 52 4C 49 4E 00 05 00 00 00 00 00'],
  ['a strip, on', tarnelStrip, 'lan', turnOn, '56 4F 52 4C 49 4E 00 50 14 00 00 00 01 5B'],
  [
    'a strip, orange',
    tarnelStrip,
    'bluetooth',
    ({ operations }) => operations.setSolidColor(argb(255, 128, 0), 0.25),
    '53 52 14 01 00 04 A5 DA 5A 1A',
  ],
  [
    'a strip with white, warm',
    whiteStrip,
    'lan',
    ({ operations }) => operations.setSolidColorTemp(200, 55),
    '56 4F 52 4C 49 4E 00 61 14 00 00 00 02 92 6D',
  ],
  [
    'a matrix, its eighth effect',
    voskerMatrix,
    'lan',
    ({ operations }) => operations.setLfxMode('regular', 8),
    '56 4F 52 4C 49 4E 00 53 C4 00 00 00 02 59 52',
  ],
  ["a node's heartbeat", quilletNode, 'lan', connect, '56 4F 52 4C 49 4E 00 22 00 00 00 00 00'],
  ['a node, on', quilletNode, 'lan', turnOn, '56 4F 52 4C 49 4E 00 18 C7 00 00 00 01 5B'],
  [
    'a node, half as bright',
    quilletNode,
    'lan',
    ({ operations }) => operations.setLightsBrightness(0.5),
    '56 4F 52 4C 49 4E 00 15 C7 00 00 00 01 68',
  ],
  [
    'a scene strip, on',
    sceneStrip,
    'bluetooth',
    (controller) => controller.at({ ports: 1 }).turnOnOff(true),
    '53 50 24 01 00 02 5B 5B',
  ],
  ['a question for proof', sennikLight, 'bluetooth', connect, 'A0 60 07 59 59 00 AF .. 02 00'],
  ['a question for the state', sennikLight, 'bluetooth', connect, 'A0 70 00'],
  ['a light of the first generation, on', sennikLight, 'bluetooth', turnOn, 'A0 62 01 01'],
])('%s', async (_, make, way, act, expected) => {
  const virtual = make();
  const packets: string[] = [];
  virtual.loses = (packet) => {
    packets.push(hexOf(packet));
    return false;
  };
  const controller = await home().find(virtual, { over: [way] });
  await soon(controller.connect());
  await soon(act(controller));
  expect(packets).toContainEqual(expect.stringMatching(`^${expected}$`));
});

it('a call for all controllers, and the port it goes to', async () => {
  const { network, phone } = home();
  const socket = await network.join('10.0.0.3').openUdp({ port: 6454 });
  const heard: string[] = [];
  socket.onDatagram(({ data }) => heard.push(hexOf(data)));
  const scan = discoveryOn(phone).scanner.startScan('test');
  await vi.advanceTimersByTimeAsync(100);
  scan.stop();
  expect(heard).toContain('54 61 76 4E 65 74 00 20 00 00 00 00 02 E0');
});
