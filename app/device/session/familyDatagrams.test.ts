/*
 * Checks the exact bytes that operations send over Bluetooth, with a scripted transport in place
 * of a radio. For each row a new device and controller are connected, one operation runs, and
 * everything the transport has recorded must be that row's single datagram. The last test takes
 * the opposite case: an operation that the light doesn't support rejects, sends nothing and leaves
 * the record as it was.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { argb } from '../../base/color';
import { builtInModels } from '../discovery/discoveryFixture';
import { createDevice } from '../families/reports';
import { ScriptedTransport } from '../link/transports/scriptedTransportFixture';
import type { CommandTarget } from '../operations/CommandTarget';
import type { DeviceOperations } from '../operations/DeviceOperations';
import { defaultLfx } from '../records/Lfx';
import { DeviceController } from './DeviceController';

/** Has the app choose the key 5A for each packet. */
const CHANCE = 89.5 / 255;

// With a random key the masked bytes would differ from run to run. With 5A they can be worked out:
// effect 146 is 92 in hex, and 92 xor 5A gives the C8 that ends its row.
beforeEach(() => {
  vi.spyOn(Math, 'random').mockReturnValue(CHANCE);
});
afterEach(() => {
  vi.restoreAllMocks();
});

const orange = argb(255, 128, 0);

/**
 * Written the way the rows are, so that a failed comparison can be read byte by byte: [1, 160]
 * becomes "01 A0".
 */
const hexOf = (packet: readonly number[]) =>
  packet.map((byte) => byte.toString(16).padStart(2, '0').toUpperCase()).join(' ');

/**
 * Without a target the operation runs on the controller's own operations, otherwise on those for
 * the given ports.
 */
type Row = [
  model: number,
  run: (light: DeviceOperations) => Promise<unknown>,
  datagram: string,
  at?: CommandTarget,
];

/** Typed by hand, as each family takes its most usual commands over the radio. */
const rows: Row[] = [
  [31, (light) => light.turnOnOff(true), '53 50 45 01 00 01 5B'],
  [31, (light) => light.setLightsBrightness(0.5), '53 51 45 01 00 02 5A DA'],
  [31, (light) => light.setLfxMode('regular', 146), '53 53 45 01 00 02 59 C8'],
  [121, (light) => light.turnOnOff(false), '53 50 23 01 00 02 5B 5A'],
  [121, (light) => light.setLfxMode('regular', 3), '53 53 23 01 00 03 5B 59 59'],
  [121, (light) => light.setSensitivity(9), '53 5A 23 01 00 01 53'],
  [158, (light) => light.turnOnOff(false), '53 50 C4 01 00 01 5A'],
  [158, (light) => light.setLfxMode('regular', 10), '53 53 C4 01 00 02 59 50'],
  [257, (light) => light.turnOnOff(true), '53 50 5B 01 00 02 A5 5B'],
  [1, (light) => light.turnOnOff(true), 'AA 22 02 02 01'],
  [1, (light) => light.turnOnOff(true), 'AA 22 02 01 01', { ports: 2 }],
  [1, (light) => light.setLightsBrightness(1), 'AA 25 02 00 FF', { ports: 1 }],
  [1, (light) => light.setLfxMode('solidColor', 1), 'AA 23 02 00 19', { ports: 1 }],
  [2, (light) => light.turnOnOff(false), '88 82 02 FF 00'],
  [2, (light) => light.setLfxPixelCount(200), '88 87 03 04 00 C8', { ports: 4 }],
  [5, (light) => light.setSolidColor(orange, 1), '88 89 05 80 FF 80 00 FF', { ports: 128 }],
  [3, (light) => light.setLfxMode('regular', 32), '15 01 20'],
  [3, (light) => light.setSolidColor(argb(128, 0, 0), 0.5), '13 04 FF 00 00 80'],
  [3, (light) => light.setLfxMode('solidColorW', 1), '15 01 CC'],
  [3, (light) => light.resetLfx(defaultLfx()), '22 01 01 0A FF FF 00 00 00 00'],
  [10, (light) => light.setLfxLoopMode('rhythm'), '16 01 02'],
  [4, (light) => light.setLfxMode('rhythm', 201), 'A0 63 01 C9'],
  [4, (light) => light.setSolidWhiteBrightness(0.5), 'A0 76 02 80 00'],
  [4, (light) => light.setLfxSpeed(7), 'A0 67 01 07'],
];

/**
 * Bluetooth is made the model's only connection, and the device gets an address and is marked
 * reachable there, so the controller has no other way to go.
 */
async function connect(id: number) {
  const model = { ...builtInModels.modelOf(id), connection: ['bluetooth'] as const };
  const device = createDevice({ code: '514D004EA0B1C2D3E4F5', name: 'Lamp', model });
  device.addresses.set('bluetooth', 'script');
  device.reachable.add('bluetooth');
  const transport = new ScriptedTransport('bluetooth');
  const controller = new DeviceController(device, { bluetooth: () => transport });
  // The rows expect exactly one datagram, so connecting must not leave any of its own in the
  // transport's record.
  await controller.connect({ opensOnly: true });
  return { controller, sent: transport.sent };
}

test.each(rows)('a light of model %i: %s', async (id, run, datagram, at) => {
  const { controller, sent } = await connect(id);
  await run(at ? controller.at(at) : controller.operations);
  expect(sent.map(hexOf)).toEqual([datagram]);
});

test('what a light of the first generations has no command for is refused, and changes nothing', async () => {
  const { controller, sent } = await connect(1);
  await expect(controller.operations.setLfxLoopMode('regular')).rejects.toThrow('Unsupported');
  // The refusal has to come before the record is touched, or the app would show a mode that the
  // light never got.
  expect(controller.device.config.ports.get(1)?.lfxLoopMode).toBe('single');
  expect(sent).toEqual([]);
});
