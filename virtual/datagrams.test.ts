/*
 * Compares the packets the app sends with packets typed by hand, one row for each operation. A
 * row's model picks a virtual controller, `packetsOf` connects to it and carries out the
 * operation, and one of the collected packets must match the typed one. Time and chance are fixed
 * before each test, because both can end up in the bytes. The last two parts check what a set's
 * leader passes on, and the call that looks for controllers.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { argb } from '../app/base/color';
import { discoveryOn } from '../app/device/discovery/discoveryFixture';
import type { DeviceOperations } from '../app/device/operations/DeviceOperations';
import { home } from '../app/device/session/sessionFixture';
import {
  carLamp,
  carSet,
  quilletNode,
  sceneStrip,
  tarnelStrip,
  voskerMatrix,
} from './controllers/models';
import type { VirtualController } from './controllers/VirtualController';
import { CHANCE, hexOf, NOW, packetsOf, thePacket } from './datagramsFixture';

/*
 * Whole packets as real controllers take them, typed by hand. Where the app and the virtual
 * controllers are wrong alike, nothing else shows it.
 */

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  // With chance fixed the app picks the key 5A, under which the rows are written. Data bytes are
  // hidden by XOR with it: 5B stands for 1, 5A for 0 and A5 for 255. The key itself is hidden by
  // the low byte of the model: for 78, which is 4E, it appears as 14.
  vi.spyOn(Math, 'random').mockReturnValue(CHANCE);
});
afterEach(() => {
  vi.useRealTimers();
});

const ORANGE = argb(255, 128, 0);

/**
 * The model is given where the maker is also used for another one.
 */
const makers: Readonly<Record<number, () => VirtualController>> = {
  31: () => tarnelStrip({ model: 31 }),
  78: tarnelStrip,
  121: () => sceneStrip({ model: 121 }),
  126: sceneStrip,
  157: quilletNode,
  158: voskerMatrix,
  257: carLamp,
};

/**
 * An unknown model makes the test fail here, so callers get a controller and not undefined.
 */
const make = (model: number) => makers[model]?.() ?? expect.fail();

type Row = [model: number, datagram: string, act: (light: DeviceOperations) => Promise<unknown>];

/**
 * Does nothing, since `packetsOf` has connected already: these rows look for a packet sent while
 * connecting.
 */
const connect = async () => undefined;

/**
 * The byte before the data is their count. For the color temperature it is 02, and 92 6D are 200
 * and 55 under the key. Numbers of two bytes have the high one first: 5B 55 is 0x010F, the start
 * universe 271.
 */
const overTheNetwork: Row[] = [
  [78, '56 4F 52 4C 49 4E 00 05 00 00 00 00 00', connect],
  [78, '56 4F 52 4C 49 4E 00 50 14 00 00 00 01 5B', (light) => light.turnOnOff(true)],
  [78, '56 4F 52 4C 49 4E 00 61 14 00 00 00 02 92 6D', (light) => light.setSolidColorTemp(200, 55)],
  [158, '56 4F 52 4C 49 4E 00 53 C4 00 00 00 02 59 52', (light) => light.setLfxMode('regular', 8)],
  [158, '56 4F 52 4C 49 4E 00 56 C4 00 00 00 01 58', (light) => light.setLfxDir('mirrorOutward')],
  [
    158,
    '56 4F 52 4C 49 4E 00 90 C4 00 00 00 0C 5A 5A A5 58 5A A5 5A 5A A5 5A 5A A5',
    (light) =>
      light.setLfxGradient([
        { position: 0, color: argb(255, 0, 0) },
        { position: 255, color: argb(0, 0, 255) },
      ]),
  ],
  [
    158,
    '56 4F 52 4C 49 4E 00 7E C4 00 00 00 03 7A 52 55',
    (light) => light.setLedPanelLayout({ width: 32, height: 8, wiring: 'rbVertZ' }),
  ],
  [
    158,
    '56 4F 52 4C 49 4E 00 6E C4 00 00 00 02 58 5B',
    (light) => light.updateFavoriteLfxList([2, 1]),
  ],
  [157, '56 4F 52 4C 49 4E 00 22 00 00 00 00 00', connect],
  [157, '56 4F 52 4C 49 4E 00 18 C7 00 00 00 01 5B', (light) => light.turnOnOff(true)],
  [157, '56 4F 52 4C 49 4E 00 15 C7 00 00 00 01 68', (light) => light.setLightsBrightness(0.5)],
  [157, '56 4F 52 4C 49 4E 00 42 C7 00 00 00 01 59', (light) => light.setLfxMode('recScene', 3)],
  [157, '56 4F 52 4C 49 4E 00 48 C7 00 00 00 02 5A 58', (light) => light.playPlaylist(2)],
  [
    157,
    '56 4F 52 4C 49 4E 00 11 C7 00 00 00 02 A5 58',
    (light) => light.setLedColorChannelOrder('grb'),
  ],
  [
    157,
    '56 4F 52 4C 49 4E 00 44 C7 00 00 00 04 59 12 33 5A',
    (light) => light.renameRecScene(3, 'Hi'),
  ],
  [
    157,
    '56 4F 52 4C 49 4E 00 46 C7 00 00 00 0A 58 5B 1B 5A 5A 5A 5B 5B 5B 59',
    (light) => light.addPlaylist({ id: 2, name: 'A', orderKey: 1, sceneIds: [1, 1, 3] }),
  ],
  [
    157,
    '56 4F 52 4C 49 4E 00 31 C7 00 00 00 06 5B 55 58 5A 5B 58',
    (light) =>
      light.setArtNetConfig({
        startUniverse: 271,
        channelsPerUniverse: 512,
        portUniverseCounts: [1, 2],
      }),
  ],
];

/**
 * The same operation differs between models. Brightness 0.5 is DA here, which is 128 of 255, while
 * model 157 above takes 68, which is 50 percent. Some models also want the ports in front: A5 5B
 * turns on all of them, 5B 5B just the first.
 */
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
];

test.each(overTheNetwork)('a light of model %i over the network: %s', async (...row) => {
  const [model, datagram, act] = row;
  // Other packets may come before or after, so one match among them is enough.
  expect(await packetsOf(make(model), 'lan', act)).toContainEqual(thePacket(datagram));
});

test.each(overTheRadio)('a light of model %i over the radio: %s', async (...row) => {
  const [model, datagram, act] = row;
  expect(await packetsOf(make(model), 'bluetooth', act)).toContainEqual(thePacket(datagram));
});

// The place stands unhidden in the outer part, FF for all lamps and E0 for 224. Behind it follows
// the lamp's own packet without its first byte, as the row for model 257 shows it.
test.each([
  ['all lamps of a car', undefined, '50 01 02 03 04 05 FF 00 50 5B 01 00 02 A5 5B'],
  ['its doors', { subDevice: 224, ports: 1 }, '50 01 02 03 04 05 E0 00 50 5B 01 00 02 5B 5B'],
])('the leader of a set passes on what is for %s', async (_, at, datagram) => {
  const sent = await packetsOf(carSet(), 'bluetooth', (light) => light.turnOnOff(true), at);
  expect(sent).toContainEqual(thePacket(datagram));
});

test('a call for all controllers, and the port it goes to', async () => {
  const { network, phone } = home();
  // Listens at an address that nobody was told of, so what arrives here was sent to all.
  const socket = await network.join('10.0.0.3').openUdp({ port: 6454 });
  const heard: string[] = [];
  socket.onDatagram(({ data }) => heard.push(hexOf(data)));
  const scan = discoveryOn(phone).scanner.startScan('test');
  // Timers are faked, so the scan gets its time by hand.
  await vi.advanceTimersByTimeAsync(100);
  scan.stop();
  expect(heard).toContain('54 61 76 4E 65 74 00 20 00 00 00 00 02 E0');
});
