/*
 * Checks which bytes the app's operations put on the air, by running them against virtual
 * controllers over Bluetooth. Most of it is one table: a row names a model, a packet and the
 * operation with its arguments, and the test looks for that packet among those the light was sent.
 * Further tests cover the packets of connecting, compare the table with the numbers each family
 * knows, and try an operation that is refused and a name that doesn't fit. A new command in a
 * family needs a row here, or the comparison fails.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { argb } from '../app/base/color';
import type { DeviceOperations } from '../app/device/operations/DeviceOperations';
import type { LightPlace } from '../app/device/operations/LightPlace';
import { defaultLfx } from '../app/device/records/Lfx';
import { defaultLightsConfig } from '../app/device/records/LightsConfigData';
import { home, soon } from '../app/device/session/sessionFixture';
import { carChannels, melkarPair, pirrelLight, sennikLight } from './controllers/models';
import type { VirtualController } from './controllers/VirtualController';
import { CHANCE, NOW, packetsOf, thePacket } from './datagramsFixture';

/*
 * Every command that the first four families of controllers take, as whole packets typed by hand.
 * The virtual controllers take nothing else.
 */

beforeEach(() => {
  // Some packets depend on the clock or on chance. Both are pinned before each test, so that the
  // typed bytes stay true from run to run.
  vi.useFakeTimers({ now: NOW });
  vi.spyOn(Math, 'random').mockReturnValue(CHANCE);
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Functions rather than lights, so that each test gets a fresh one and no setting leaks from row
 * to row. Several models share a family: 5 goes with 2, 10 with 3, and 23 and 25 with 4.
 */
const makers: Readonly<Record<number, () => VirtualController>> = {
  1: melkarPair,
  2: carChannels,
  3: pirrelLight,
  4: sennikLight,
  5: () => carChannels({ count: 8 }),
  10: () => pirrelLight({ model: 10 }),
  23: () => sennikLight({ model: 23 }),
  25: () => sennikLight({ model: 25 }),
};

type Name = keyof DeviceOperations;

/** A model, what reaches it, and the operation that sends it. */
type Row = {
  /**
   * Mapping over the names and then indexing by them gives a union of tuples, one for each
   * operation. That ties the arguments to their operation: 'rename' with [true] doesn't compile,
   * which it would if name and arguments were two separate unions.
   */
  [Operation in Name]: [
    model: number,
    packet: string,
    Operation,
    Parameters<DeviceOperations[Operation]>,
    LightPlace?,
  ];
}[Name];

/**
 * Ports are bits of a mask, so the third is 4 and the eighth 128. Model 2 sends the mask as it is,
 * with FF when no place is given; model 1 sends 00 or 01 for one of its two ports and 02 for both.
 */
const FIRST = { ports: 1 };
const SECOND = { ports: 2 };
const THIRD = { ports: 4 };
const BRAKE = { trigger: 2 };

const ORANGE = argb(255, 128, 0);
/**
 * Half as bright as pure red. With a brightness of 0.5 it is expected as FF 00 00 80: the colour
 * at full strength, and the brightness in a byte of its own.
 */
const DARK_RED = argb(128, 0, 0);
/**
 * The time shows up as 69 78, since 27,000 is 0x6978, and the repeats are added into one byte, 64
 * + 1 = 0x41.
 */
const timer = { id: 2, time: 27_000, action: 1, repeat: [64, 1], enabled: true, portActions: [] };
/**
 * Without repeats the last byte is 80, and the byte that was 01 for an enabled task is 00.
 */
const once = { ...timer, repeat: [], enabled: false };
/**
 * `as const` keeps 'backward' a literal; widened to a string, it wouldn't fit the type of a row.
 */
const lfx = { ...defaultLfx(), brightness: 0.5, direction: 'backward' } as const;
/**
 * One segment fits a single packet, whose 04 counts the mode and three bytes of colour. Of seven,
 * the last two are left for the packet numbered 02, and that is the one its row looks for.
 */
const own = (count: number) => ({
  modeId: 3,
  segments: Array.from({ length: count }, () => ({
    pixelCount: undefined,
    position: undefined,
    color: ORANGE,
  })),
});

/**
 * In packets that begin with AA, 88 or A0, the third byte counts those after it: 'AA 21 05' is
 * followed by the five letters of "Porch". Two dots stand in the place of one byte and count as
 * such, so 0C is still 12 in the timing tasks. Two operations may lead to the same packet, as with
 * '21 02 80 00', and one operation to different commands, as `setLfxMode` does for a trigger.
 */
const rows: Row[] = [
  [1, 'AA 21 05 50 6F 72 63 68', 'rename', ['Porch']],
  [1, 'AA 22 02 02 01', 'turnOnOff', [true]],
  [1, 'AA 22 02 01 00', 'turnOnOff', [false], SECOND],
  [1, 'AA 23 02 00 07', 'setLfxMode', ['regular', 7], FIRST],
  [1, 'AA 23 02 00 19', 'setLfxMode', ['solidColor', 1], FIRST],
  [1, 'AA 24 02 01 02', 'setLedColorChannelOrder', ['grb'], SECOND],
  [1, 'AA 25 02 00 FF', 'setLightsBrightness', [1], FIRST],
  [1, 'AA 26 02 02 07', 'setLfxSpeed', [7]],
  [1, 'AA 27 02 01 96', 'setLfxPixelCount', [150], SECOND],
  [1, 'AA 29 05 00 FF 00 00 80', 'setSolidColor', [DARK_RED, 0.5], FIRST],
  [1, 'AA 2A 02 00 00', 'setLfxDir', ['backward'], FIRST],
  [1, 'AA 2B 02 02 09', 'setSensitivity', [9]],
  [1, 'AA 2C 01 08', 'storeSceneSlot', [8]],
  [1, 'AA 2E 01 08', 'applySceneSlot', [8]],
  [1, 'AA 30 01 01', 'setSceneLoop', [true]],
  [1, 'AA 31 02 00 01', 'copyChannelSettings', [2], FIRST],
  [1, 'AA 31 02 01 00', 'copyChannelSettings', [1], SECOND],
  [1, 'AA 32 04 01 00 FF 00', 'detectLedColorChannel', ['green'], SECOND],
  [1, 'AA 33 0C 00 AF .. 02 02 00 01 00 69 78 01 41', 'saveTimingTask', [timer]],
  [1, 'AA 34 01 02', 'removeTimingTask', [2]],
  [1, 'AA 35 09 01 01 0A 3C 00 FF 00 00 80', 'resetLfx', [lfx], SECOND],

  [2, '88 81 03 56 61 6E', 'rename', ['Van']],
  [2, '88 82 02 FF 00', 'turnOnOff', [false]],
  [2, '88 83 02 04 74', 'setLfxMode', ['rhythm', 116], THIRD],
  [2, '88 84 02 04 05', 'setLedColorChannelOrder', ['bgr'], THIRD],
  [2, '88 85 02 FF 80', 'setLightsBrightness', [0.5]],
  [2, '88 86 02 04 01', 'setLfxSpeed', [1], THIRD],
  [2, '88 87 03 04 00 C8', 'setLfxPixelCount', [200], THIRD],
  [5, '88 89 05 80 FF 80 00 FF', 'setSolidColor', [ORANGE, 1], { ports: 128 }],
  [2, '88 8A 02 01 01', 'setLfxDir', ['forward'], FIRST],
  [2, '88 8B 02 FF 10', 'setSensitivity', [16]],
  [2, '88 8C 01 00', 'storeSceneSlot', [0]],
  [2, '88 8E 01 00', 'applySceneSlot', [0]],
  [2, '88 90 01 00', 'setSceneLoop', [false]],
  [2, '88 91 02 04 03', 'copyChannelSettings', [3], THIRD],
  [2, '88 92 04 04 00 00 FF', 'detectLedColorChannel', ['blue'], THIRD],
  [2, '88 93 0C 00 AF .. 02 02 00 00 00 69 78 01 80', 'saveTimingTask', [once]],
  [2, '88 94 01 02', 'removeTimingTask', [2]],
  [2, '88 95 0A 04 01 0A 00 3C 00 FF 00 00 80', 'resetLfx', [lfx], THIRD],
  [2, '88 96 0A FF 07 0A 00 96 01 FF 00 00 FF', 'setLfxMode', ['regular', 7], BRAKE],
  [2, '88 96 0A FF 01 0A 00 96 01 FF 80 00 80', 'setSolidColor', [ORANGE, 0.5], BRAKE],
  [2, '88 97 00', 'leaveTriggerPreview', [defaultLightsConfig()], BRAKE],
  [2, '88 98 0A 02 01 0A 00 96 01 FF 00 00 FF', 'storeTriggerEffect', [], BRAKE],
  [2, '88 99 04 02 00 05 05', 'sendTriggerConfiguration', [{ ports: 5 }], BRAKE],

  [3, '0F 01 01', 'turnOnOff', [true]],
  [3, '10 04 4C 61 6D 70', 'rename', ['Lamp']],
  [3, '11 01 02', 'setLedColorChannelOrder', ['grb']],
  [3, '12 01 80', 'setLightsBrightness', [0.5]],
  [3, '13 04 FF 00 00 80', 'setSolidColor', [DARK_RED, 0.5]],
  [3, '14 01 03', 'setLfxSpeed', [3]],
  [3, '15 01 20', 'setLfxMode', ['regular', 32]],
  [10, '16 01 02', 'setLfxLoopMode', ['rhythm']],
  [3, '17 01 05', 'setSensitivity', [5]],
  [10, '18 03 01 02 03', 'sendSpectrum', [[1, 2, 3]]],
  [10, '19 01 01', 'setSoundSource', ['audioPlayer']],
  [3, '1A 01 04 03 FF 80 00', 'saveDiyLfx', [own(1)]],
  [3, '1A 02 FF 80 00 FF 80 00', 'saveDiyLfx', [own(7)]],
  [3, '1B 0C 00 AF .. 02 02 00 01 00 69 78 01 41', 'saveTimingTask', [timer]],
  [3, '1C 01 02', 'removeTimingTask', [2]],
  [3, '1E 01 04', 'setLfxMode', ['diy', 4]],
  [3, '1F 03 FF 00 00', 'detectLedColorChannel', ['red']],
  [10, '21 02 80 00', 'setWhiteLightBrightness', [0.5]],
  [10, '21 02 80 00', 'setLfxMode', ['solidColorW', 1]],
  [3, '22 01 01 0A FF FF 00 00 00 00', 'resetLfx', [defaultLfx()]],
  [3, '27 01 1E', 'setLfxPixelCount', [30]],

  [4, 'A0 61 04 48 61 6C 6C', 'rename', ['Hall']],
  [4, 'A0 62 01 00', 'turnOnOff', [false]],
  [4, 'A0 63 01 C9', 'setLfxMode', ['rhythm', 201]],
  [4, 'A0 63 01 BE', 'setLfxMode', ['solidColor', 1]],
  [4, 'A0 64 01 05', 'setLedColorChannelOrder', ['bgr']],
  [4, 'A0 65 03 00 00 FF', 'detectLedColorChannel', ['blue']],
  [4, 'A0 66 01 80', 'setLightsBrightness', [0.5]],
  [4, 'A0 67 01 07', 'setLfxSpeed', [7]],
  [4, 'A0 68 01 18', 'setLfxPixelCount', [24]],
  [4, 'A0 69 04 FF 80 00 FF', 'setSolidColor', [ORANGE, 1]],
  [4, 'A0 6A 01 04', 'setLfxLoopMode', ['favorite']],
  [4, 'A0 63 01 01', 'setLfxLoopMode', ['single']],
  [4, 'A0 6B 01 10', 'setSensitivity', [16]],
  [4, 'A0 6C 01 00', 'setSoundSource', ['inbuiltMicrophone']],
  [4, 'A0 6D 02 09 08', 'sendSpectrum', [[9, 8]]],
  [4, 'A0 6E 0C 00 AF .. 02 02 00 01 00 69 78 01 41', 'saveTimingTask', [timer]],
  [4, 'A0 6F 01 02', 'removeTimingTask', [2]],
  [
    4,
    'A0 71 02 07 C9',
    'saveFavoriteEffectList',
    [
      [
        { modeType: 'regular', modeId: 7 },
        { modeType: 'rhythm', modeId: 201 },
      ],
    ],
  ],
  [4, 'A0 75 0A 01 0A 3C 00 FF 00 00 80 00 00', 'resetLfx', [lfx]],
  [4, 'A0 76 02 80 00', 'setSolidWhiteBrightness', [0.5]],
  [23, 'A0 75 0A BF 0A 3C 01 FF 00 00 FF 80 00', 'setLfxMode', ['solidColorW', 1]],
  [25, 'A0 76 02 05 03', 'configWallLight', [5, 3]],
];

test.each(rows)('a light of model %i takes %s', async (...row) => {
  const [model, packet, operation, args, at] = row;
  const light = makers[model]?.() ?? expect.fail();
  // The cast is needed because the compiler can't tell that these arguments belong to this
  // operation once the row is taken apart.
  const act = (device: DeviceOperations) =>
    (device[operation] as (...all: unknown[]) => Promise<unknown>)(...args);
  const packets = await packetsOf(light, 'bluetooth', act, at);
  // Connecting sends packets of its own, so the expected one only has to be among them.
  expect(packets).toContainEqual(thePacket(packet));
});

test.each([
  [1, 'AA 20 07 .. .. .. 00 AF .. 02', 'AA 2F 00'],
  [2, '88 80 07 .. .. .. 00 AF .. 02', '88 8F 00'],
  [3, '02 07 .. .. .. 00 AF .. 02', '1D 00'],
  [4, 'A0 60 07 .. .. 00 AF .. 02 00', 'A0 70 00'],
])('a light of model %i proves itself, then it is read', async (model, ...packets) => {
  const light = makers[model]?.() ?? expect.fail();
  // The operation does nothing here, so whatever is heard comes from connecting.
  const heard = await packetsOf(light, 'bluetooth', async () => undefined);
  for (const packet of packets) {
    expect(heard).toContainEqual(thePacket(packet));
  }
});

test('no command of a family is missing above', () => {
  // Models 3 and 10 begin with the number of the command, the others with a byte of their family:
  // '0F 01 01' gives 15, 'AA 21 05' gives 33.
  const numberIn = (model: number, packet: string) => {
    const bytes = packet.split(' ');
    return Number.parseInt((model === 3 || model === 10 ? bytes[0] : bytes[1]) ?? '', 16);
  };
  // These two are sent while connecting and have no operation in the table.
  const connecting = ['verify', 'getCompositionData'];
  for (const models of [[1], [2, 5], [3, 10], [4]]) {
    const typed = rows.filter(([model]) => models.includes(model));
    const numbers = new Set(typed.map(([model, packet]) => numberIn(model, packet)));
    const { family } = makers[models[0] as number]?.() ?? expect.fail();
    const known = Object.entries(family.numbers).filter(([name]) => !connecting.includes(name));
    // Comparing with an empty list, rather than a count, lets a failure show the names that lack a
    // row.
    expect(known.filter(([, number]) => !numbers.has(number))).toEqual([]);
  }
});

test('what a light has no command for is refused, and changes nothing', async () => {
  const pair = melkarPair();
  const controller = await home().find(pair, { over: ['bluetooth'] });
  await soon(controller.connect());
  // Counted after connecting, so that any packet sent by the refused operation would show.
  const { length } = pair.received;
  await expect(controller.operations.setLfxLoopMode('regular')).rejects.toThrow('Unsupported');
  expect(controller.device.config.ports.get(1)?.lfxLoopMode).toBe('single');
  expect(pair.received).toHaveLength(length);
});

test('a name that is too long for one packet is cut between two letters', async () => {
  const light = sennikLight();
  // 23 bytes less 3 of radio header leave 20, and the packet's own first three leave 17 for the
  // name. These letters take two bytes each, so eight fit with 16, and a ninth would need 18.
  const controller = await home().find(light, { over: ['bluetooth'], mtu: 23 });
  await soon(controller.connect());
  await soon(controller.operations.rename('Кладовочка'));
  expect(light.name).toBe('Кладовоч');
});
