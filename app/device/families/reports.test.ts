/*
 * Checks how reports of several families turn into records and back. Most tests build an answer
 * with `report` and `state`, decode it with `decodeReport` and compare part of the record, so
 * defaults that a test doesn't name may change freely. The later tests write a record with
 * `encodeReport` and read it again, which catches a field that only one of the two directions
 * knows.
 */
import { expect, test } from 'vitest';
import { type DeviceModel, unknownModel } from '../catalogue/DeviceModel';
import { builtInModels } from '../discovery/discoveryFixture';
import { DeviceVCT } from '../enumerations';
import { subDevicePort } from '../protocol';
import { findColorChannelOrder } from '../records/ColorChannelOrder';
import { splitReport } from '../records/ConfigItem';
import { type DeviceConfigData, defaultDeviceConfig } from '../records/DeviceConfigData';
import { defaultLfx } from '../records/Lfx';
import { findLightDriverTypeParam, noLightDriver } from '../records/LightDriverTypeParam';
import { defaultLightsConfig, type LightsConfigData } from '../records/LightsConfigData';
import { familyOf } from './familyOf';
import { decodeReport } from './reportFixture';

/**
 * The number is 9999 for all of these models, so `homeUri` has to lead `familyOf` to the right
 * family.
 */
const modelOf = (homeUri: string, parts: Partial<DeviceModel> = {}): DeviceModel => ({
  ...unknownModel(9999),
  features: ['hasBuiltinMIC', 'supportPhoneMIC', 'supportPhoneAudioPlayer'],
  homeUri,
  ...parts,
});
const strip = modelOf('/device/scene_ui');
const tarnel = modelOf('/tarnel');

/**
 * The way back from `decodeReport`, for the tests that go round in a circle.
 */
const encodeReport = (config: DeviceConfigData, model: DeviceModel) =>
  familyOf(model).report.write(config);

const bytesOf = (text: string) => [...new TextEncoder().encode(text)];

/** A report of items with lengths of one byte. */
function report(...items: [type: DeviceVCT, ...data: number[]][]): Uint8Array {
  // The leading 0 is the report version in which a length takes one byte. An item with more than
  // 255 bytes of data would get a wrong length, because `Uint8Array` keeps only the low eight
  // bits.
  const body = items.flatMap(([type, ...data]) => [DeviceVCT.codeOf(type), data.length, ...data]);
  return Uint8Array.from([0, ...body]);
}

/** The state of a port as it stands behind the port number and the header. */
function state(changes: Partial<Record<'order' | 'brightness' | 'white' | 'sound', number>> = {}) {
  // Brightness defaults to 255, which reads as 1. The effect is the 7 in the head. The expected
  // color 0xff0000ff matches the bytes 0, 0, 255 near the end and not the 255, 0, 0 in the head,
  // so mixing up the two places makes a test fail. The closing 40 is the cold white.
  const { order = 0, brightness = 255, white = 0, sound = 0 } = changes;
  const head = [1, 0, order, 3, 7, 1, brightness, white, 255, 0, 0, 10, 20, 5, 60, 1, 16, sound];
  return [...head, 0, 0, 255, 30, 40];
}
/**
 * Own style 1 with a count of no segments.
 */
const noDiy = [1, 0];

test('a light without system information counts as one processor', () => {
  // The item names port 0, yet the light is expected under port 1. With neither `baseInfo` nor
  // `sysInfo` in the report, the version and the single processor are filled in.
  const config = decodeReport(report(['lightStateDU', 0, 6, 0, ...state(), ...noDiy]), {
    model: strip,
  });
  expect([...config.ports.keys()]).toEqual([1]);
  expect(config).toMatchObject({
    version: 1,
    versionName: 'V1.0.0',
    systemInfo: { mcuList: [{ id: 1, versionCode: 1, versionName: 'V1.0.0', mcuType: 0 }] },
  });
  expect(config.ports.get(1)).toMatchObject({
    isLightOn: true,
    colorChannelOrder: 'rgb',
    lfx: { modeType: 'regular', modeId: 7, brightness: 1, color: 0xff0000ff, coldWhiteBri: 40 },
  });
});

test('the version is that of the main processor, where there are several', () => {
  // The name takes eight bytes with a zero in its midst. `V1.2` is expected, so zeros are dropped
  // wherever they stand and don't end the text.
  const base = ['baseInfo', 0, 5, ...bytesOf('V1\0.2\0\0\0')] as const;
  // The id sits in the upper four bits of the first byte, and `B` with seven zeros fills the eight
  // bytes of the name.
  const mcu = (id: number, version: number) => [
    id << 4,
    version,
    ...bytesOf('B'),
    0,
    0,
    0,
    0,
    0,
    0,
    0,
    1,
  ];
  expect(decodeReport(report([...base]), { model: strip })).toMatchObject({
    version: 5,
    versionName: 'V1.2',
  });
  // Processor 0 comes second in the list and still gives the version, 9. It also wins over the 5
  // from `baseInfo`.
  const system = report([...base], ['sysInfo', 2, ...mcu(2, 8), ...mcu(0, 9)]);
  expect(decodeReport(system, { model: strip })).toMatchObject({ version: 9, versionName: 'B' });
});

test('short and unknown items leave the rest of the report alone', () => {
  const whole = report(
    // What is added to the lights may come before them.
    ['favoriteLfx', 1, 0, 1, 4, 5, 2],
    ['extraLightState', 0, 30, 1, 2, 3, 4, 5, 6, 0, 0, 9, 0],
    ['lightStateDU', 1, 6, 0, ...state(), ...noDiy],
    ['networkInfo', 1],
    ['chore', 1, 2, 3],
    ['triggers', 1, 3, 1, 1, 0, 0],
    ['timmingTask', 1, 1, 1, 0, 0, 0, 60],
  );
  // Type 200 has no name in `DeviceVCT`, so its bytes are added by hand: type, length 1 and one
  // byte of data.
  const unknown = [200, 1, 7];
  const config = decodeReport(Uint8Array.from([...whole, ...unknown]), { model: strip });
  // A single byte is too short for `networkInfo`, which therefore stays undefined, while the
  // triggers and the task behind it are still read.
  expect(config.networkInfo).toBeUndefined();
  expect(config.triggers).toHaveLength(1);
  expect(config.timingTasks).toMatchObject([{ time: 60 }]);
  // The favorite and the added colors came before the light state, so reading that state must not
  // wipe them out. 1, 2, 3 became 0xff010203, and the favorite 4, 5, 2 became favorite 4 with
  // rhythm effect 2.
  expect(config.ports.get(1)).toMatchObject({
    lfxDurationInLoop: 30,
    favLfxModeIds: [{ favId: 4, lfxMode: { modeType: 'rhythm', modeId: 2 } }],
    lfx: { secondary: 0xff010203, tertiaryColor: 0xff040506, gradientId: 9, gradient: [] },
  });
});

test('what has come of a report that is cut off counts', () => {
  const lights = report(['lightStateDU', 1, 6, 0, ...state(), ...noDiy]);
  const more = report(['timmingTask', 1, 1, 1, 0, 0, 0, 60], ['networkInfo', 1, 2, 0, 0, 1, 0]);
  // The second report loses its header byte, since its items now follow those of the first.
  const whole = [...lights, ...more.subarray(1)];
  for (let length = lights.length; length <= whole.length; length += 1) {
    const config = decodeReport(Uint8Array.from(whole.slice(0, length)), { model: strip });
    expect(config.ports.get(1)).toMatchObject({ lfx: { modeId: 7 } });
    // The task takes nine bytes: type, length and seven of data. One byte fewer and it doesn't
    // count. The cuts after that fall into `networkInfo` and must not cost the task.
    expect(config.timingTasks).toHaveLength(length < lights.length + 9 ? 0 : 1);
  }
});

test('items are cut by the version of the report', () => {
  // Version 0 has one byte for a length, and version 1 has two with the high one first: 0, 3
  // stands for three bytes. A length of 0 gives an item with empty data, and a header alone gives
  // no list at all.
  expect(splitReport(Uint8Array.from([0, 1, 2, 0xaa, 0xbb]))).toEqual([
    { type: 'baseInfo', data: Uint8Array.of(0xaa, 0xbb) },
  ]);
  expect(splitReport(Uint8Array.from([1, 6, 0, 3, 1, 2, 3, 40, 0, 0]))).toEqual([
    { type: 'networkInfo', data: Uint8Array.of(1, 2, 3) },
    { type: 'legacy', data: Uint8Array.of() },
  ]);
  expect(splitReport(Uint8Array.of(0))).toBeUndefined();
});

/**
 * Each case holds a title, the block from the driver byte on, and the part of the lights to
 * expect. In the first block 0x86 is driver 6 with the top bit set, which lets the user change it.
 * In the block with segments, 2, 2 is style 2 with two segments, and 3, 1 is gradient style 3 with
 * one stop at 40. The first segment takes its position from that stop, and the second has none
 * left and gets 0.
 */
const lightCases: [string, number[], object][] = [
  [
    'a driver that the user may change, and a dark light',
    [0x86, 1, ...state({ brightness: 0 }), ...noDiy],
    {
      changeLightsDriverTypeEnabled: true,
      isWhiteLightCoexistWithRGB: true,
      lightsDriverType: { lightDriverType: 6 },
      lfx: { brightness: 0.01, whiteLightBrightness: 0 },
    },
  ],
  ['an unknown driver', [15, 0, ...state(), ...noDiy], { lightsDriverType: noLightDriver }],
  [
    'an order of the channels that the driver has',
    [10, 0, ...state({ order: 130 }), ...noDiy],
    { colorChannelOrder: 'grbcwx' },
  ],
  [
    'positions of segments from the stops of the gradient',
    [6, 0, ...state(), 2, 2, 10, 255, 0, 0, 20, 0, 0, 255, 3, 1, 40, 0, 255, 0, 1, 5, 2],
    {
      lfx: {
        diy: {
          modeId: 2,
          segments: [
            { pixelCount: 10, position: 40, color: 0xffff0000 },
            { pixelCount: 20, position: 0, color: 0xff0000ff },
          ],
        },
        diyGradientLfx: { modeId: 3, gradientColors: [{ position: 40, color: 0xff00ff00 }] },
      },
      favLfxModeIds: [{ favId: 0, lfxMode: { modeType: 'rhythm', modeId: 2 } }],
    },
  ],
  [
    'cut off in the segments',
    [6, 0, ...state(), 2, 2, 10, 255, 0, 0, 20, 0],
    { lfx: { diy: { segments: [{ pixelCount: 10 }] } }, favLfxModeIds: [] },
  ],
];

test.each(lightCases)('light state: %s', (_, block, lights) => {
  const model = modelOf('/vosker');
  // The same block is sent twice, for port 2 and wrapped for a light behind this one. The wrapped
  // one starts with 1, 2, 0 and is expected under 0x10201, where port 0 again counts as 1.
  const { ports } = decodeReport(
    report(['lightStateDU', 2, ...block], ['wrappedLfx', 1, 2, 0, ...block]),
    { model },
  );
  expect([...ports.keys()]).toEqual([2, 0x10201]);
  expect(ports.get(2)).toMatchObject(lights);
  expect(ports.get(0x10201)).toEqual(ports.get(2));
});

test.each([
  [['supportPhoneAudioPlayer'], 'audioPlayer'],
  [['supportPhoneMIC'], 'phoneMicrophone'],
  [[], 'inbuiltMicrophone'],
] as const)('a model with %j follows %s when it reports a microphone', (features, source) => {
  // The sound byte stays 0 in all three cases, so only the features of the model decide the
  // source.
  const answer = report(['lightEffect', 0, ...state(), ...noDiy]);
  const { ports } = decodeReport(answer, { model: modelOf('/vosker', { features }) });
  expect(ports.get(1)?.soundSourceType).toBe(source);
});

/**
 * The version is 1, 44, which is 256 + 44 = 300. The top bit of `driver` tells whether the user
 * may change it.
 */
function tarnelBase(driver: number, speed = 2): [DeviceVCT, ...number[]] {
  return ['baseInfo', 1, 44, ...bytesOf('V3\0\0\0\0\0\0'), driver, 4, speed, 0, 150, 1, 0];
}

test('a tarnel controller says once how its light is driven', () => {
  // A count of 3 and three pairs: 3, 2 twice and 5, 1 once. Only two favorites are expected, so
  // the repeated pair is dropped before they are numbered 0 and 1.
  const favorites = [3, 3, 2, 3, 2, 5, 1];
  // The base item comes last on purpose of the case: the order 3 can be read as `gbrw` only once
  // driver 7 is known.
  const answer = report(
    ['extra', 2, 1, 0x21],
    ['lightEffect', 2, ...state({ order: 3, white: 0 }), ...noDiy, ...favorites],
    tarnelBase(0x80 | 7, 9),
  );
  const config = decodeReport(answer, { model: tarnel });
  expect(config).toMatchObject({
    version: 300,
    systemInfo: undefined,
    extra: [2, 1, 0x21],
    behavior: {
      powerOnState: 'lightOff',
      onOffLfxMode: 4,
      onOffLfxSpeed: 3,
      soundTrigger: 'snapFingers',
      hasFavorites: true,
      musicConfig: { kind: 'strip' },
    },
  });
  expect([...config.ports.keys()]).toEqual([1]);
  expect(config.ports.get(1)).toMatchObject({
    lightsDriverType: { lightDriverType: 7 },
    changeLightsDriverTypeEnabled: true,
    isWhiteLightCoexistWithRGB: true,
    colorChannelOrder: 'gbrw',
    favLfxModeIds: [
      { favId: 0, lfxMode: { modeType: 'regular', modeId: 2 } },
      { favId: 1, lfxMode: { modeType: 'rhythm', modeId: 1 } },
    ],
    lfx: { whiteLightBrightness: 0.01, diyGradientLfx: { gradientColors: { length: 4 } } },
  });
});

// An order means something only together with a driver: 3 is `gbr` for driver 6 but `cw` for
// driver 3. The unknown driver 15 reads it like driver 6. The family matters too, as 130 with
// driver 10 was `grbcwx` for the other model above.
test.each([
  [6, 3, 'gbr'],
  [10, 130, 'rgbcw'],
  [6, 121, 'wc'],
  [3, 3, 'cw'],
  [15, 3, 'gbr'],
])('tarnel driver %i with order %i is %s', (driver, order, expected) => {
  const answer = report(tarnelBase(driver), ['lightEffect', 1, ...state({ order }), ...noDiy]);
  const { ports } = decodeReport(answer, { model: tarnel });
  expect(ports.get(1)?.colorChannelOrder).toBe(expected);
});

test('without a report a controller is taken for what its model usually is', () => {
  expect(decodeReport(undefined, { model: strip })).toEqual(defaultDeviceConfig());
  const known = decodeReport(undefined, { model: tarnel, lastDriver: 10 });
  expect(known.ports.get(1)?.lightsDriverType.lightDriverType).toBe(10);
  expect(known.version).toBe(300);
  // The ports of a node are single bits, hence 1, 2, 4, 8 and not 1 to 4.
  expect([...decodeReport(undefined, { model: modelOf('/quillet') }).ports.keys()]).toEqual([
    1, 2, 4, 8,
  ]);
});

test('a remote control reports its zones', () => {
  const model = modelOf('/device/ble_mesh_rc');
  // One slot follows the count 1: zone 2 with the address 0xc0, 1, high byte first. The last 0 is
  // the provisioner that is switched off.
  expect(decodeReport(report(['extra', 1, 2, 0xc0, 1, 0]), { model }).remoteControl).toMatchObject({
    zoneSlots: [{ zone: 2, address: 0xc001 }],
    provisioner: { enabled: false },
  });
  expect(decodeReport(undefined, { model }).remoteControl?.zoneSlots).toEqual([]);
});

test('an Art-Net node reports one block', () => {
  const model = modelOf('/quillet');
  // The version is 1, 2, which is 256 + 2 = 258, and `1.2` with nine zeros fills twelve bytes.
  // Behind the head stand the number of ports and one order for each.
  const head = [2, 1, 0, 5, 200, 0, 1, 2, ...bytesOf('1.2'), ...new Array(9).fill(0)];
  const config = decodeReport(Uint8Array.from([...head, 2, 1, 2]), { model });
  expect(config).toMatchObject({ operationMode: 'artNet', version: 258, versionName: '1.2' });
  expect([...config.ports]).toMatchObject([
    [
      1,
      {
        colorChannelOrder: 'rbg',
        lfx: { modeType: 'recScene', modeId: 5, brightness: 1, speed: 1 },
      },
    ],
    [2, { colorChannelOrder: 'grb' }],
  ]);
  expect(decodeReport(encodeReport(config, model), { model })).toEqual(config);
  // Two ports are announced and one order follows, so only one port is kept.
  expect(decodeReport(Uint8Array.from([...head, 2, 1]), { model }).ports.size).toBe(1);
});

test('what is written as a report reads back as the same record', () => {
  const lights: LightsConfigData = {
    ...defaultLightsConfig(),
    lfxDurationInLoop: 9,
    colorChannelOrder: 'wrgb',
    lightsDriverType: findLightDriverTypeParam(8, noLightDriver),
    favLfxModeIds: [{ favId: 3, lfxMode: { modeType: 'diy', modeId: 2 } }],
    lfx: {
      ...defaultLfx(),
      secondary: 0xff102030,
      tertiaryColor: 0xff000000,
      gradientId: 4,
      gradient: [{ position: 7, color: 0xff00ff00 }],
    },
  };
  // The values sit at the edges: 86,399 is the last second of a day and needs more than two bytes,
  // and the second task is full of zeros and empty lists.
  const reported = {
    ...decodeReport(report(['baseInfo', 0, 7, ...bytesOf('V7\0\0\0\0\0\0')]), { model: strip }),
    ports: new Map([
      [1, lights],
      [4, defaultLightsConfig()],
    ]),
    timingTasks: [
      { id: 1, time: 86_399, action: 1, repeat: [2], enabled: false, portActions: [] },
      {
        id: 2,
        time: 0,
        action: 0,
        repeat: [],
        enabled: true,
        portActions: [{ portId: 2, action: 1 }],
      },
    ],
    extra: [1, 2],
  };
  expect(decodeReport(encodeReport(reported, strip), { model: strip })).toEqual(reported);

  // A leader also reports lights of other devices, whose ports carry the device in their key.
  const set = new Map([[subDevicePort(17, 2), defaultLightsConfig()]]);
  const leader = { ...reported, ports: set };
  expect(decodeReport(encodeReport(leader, strip), { model: strip })).toEqual(leader);

  const assumed = decodeReport(undefined, { model: tarnel, lastDriver: 6 });
  // A tarnel light reads a white of 0 as 0.01, as tested above, so a value is set that survives
  // the round trip.
  for (const { lfx } of assumed.ports.values()) lfx.whiteLightBrightness = 1;
  const written = encodeReport(assumed, tarnel);
  // The assumed record comes back with two zero bytes as its `extra`.
  expect(decodeReport(written, { model: tarnel })).toEqual({ ...assumed, extra: [0, 0] });
});

test('colors that were given to a light are written, though it has told of no such colors itself', () => {
  const config = decodeReport(undefined, { model: tarnel });
  const given = [{ secondary: 0xff102030 }, { gradientId: 3 }];
  // Each entry stands alone, so either a second color or a gradient must be enough to get the
  // colors written.
  for (const colors of given) {
    const lights = { ...defaultLightsConfig(), lfx: { ...defaultLfx(), ...colors } };
    const written = encodeReport({ ...config, ports: new Map([[1, lights]]) }, tarnel);
    expect(decodeReport(written, { model: tarnel }).ports.get(1)?.lfx).toMatchObject(colors);
  }
});

test('a scene strip tells by the order of its channels which of two alike drivers it has', () => {
  const model = builtInModels.modelOf(134);
  // Driver 13 goes out with order 124, and driver 4 comes back, because the family settles the
  // driver by the order. The 3 in `extra` is the mode, expected as `pc`.
  const config = defaultDeviceConfig();
  config.extra = [3];
  Object.assign(config.ports.get(1) as LightsConfigData, {
    lightsDriverType: findLightDriverTypeParam(13, noLightDriver),
    colorChannelOrder: findColorChannelOrder(124, 'cw'),
  });
  const read = decodeReport(encodeReport(config, model), { model });
  expect(read.ports.get(1)?.lightsDriverType.lightDriverType).toBe(4);
  expect(read.operationMode).toBe('pc');
});
