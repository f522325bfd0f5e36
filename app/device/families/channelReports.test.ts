/*
 * Feeds handwritten reports of several built-in models through decodeReport and compares the
 * lights, timers and triggers that come out. Bytes count by their position, so one byte too many
 * or too few in a fixture shifts the meaning of all behind it. The last test goes the other way as
 * well: it writes an assumed state and reads it back.
 */
import { expect, it } from 'vitest';
import { builtInModels } from '../discovery/discoveryFixture';
import { familyOf } from './familyOf';
import { decodeReport } from './reportFixture';

const zeros = (count: number) => new Array(count).fill(0);

// Each row holds a name for the title, the model's number, the report, and per channel: on, mode,
// effect, brightness, speed and color. Brightness is a share of 255, so 51 gives 0.2. The color 1,
// 2, 3 stays as it is for three of the models, but with four channels it is raised to full value:
// times 85, it becomes 0x55aaff. A channel of zeros there still shows regular effect 1, not 0.
it.each([
  [
    'melkar',
    1,
    [1, 25, 1, 255, 7, 30, 1, 1, 2, 3, 16, 0, 102, 0, 51, 2, 30, 1, 9, 9, 9, 16, 0],
    [
      [true, 'solidColor', 1, 1, 7, 0xff010203],
      [false, 'rhythm', 102, 0.2, 2, 0xff090909],
    ],
  ],
  [
    'four channels',
    2,
    [1, 5, 0, 51, 7, 0, 30, 1, 1, 2, 3, ...zeros(33), 16],
    [
      [true, 'regular', 5, 0.2, 7, 0xff55aaff],
      ...[1, 2, 3].map(() => [false, 'regular', 1, 0, 0, 0xff000000]),
    ],
  ],
  [
    'pirrel',
    3,
    [1, 51, 7, 0, 204, 0, 1, 2, 3, 16, 1, 0],
    [[true, 'solidColorW', 1, 0.2, 7, 0xff010203]],
  ],
  [
    'sennik',
    4,
    [0, 0, 152, 0, 51, 7, 30, 1, 2, 3, 0, 16, 0],
    [[false, 'regularW', 152, 0.2, 7, 0xff010203]],
  ],
])('the report of a %s tells what its channels show', (_, model, report, channels) => {
  const source = { model: builtInModels.modelOf(model) };
  const { ports } = decodeReport(Uint8Array.from(report), source);
  const shown = [...ports.values()].map(({ isLightOn, lfx }) => [
    isLightOn,
    lfx.modeType,
    lfx.modeId,
    lfx.brightness,
    lfx.speed,
    lfx.solidColor,
  ]);
  expect(shown).toEqual(channels);
  // Even the shortest of these reports has 12 bytes, so ten are too few for each model and must
  // throw rather than give half a state.
  expect(() => decodeReport(Uint8Array.from(report.slice(0, 10)), source)).toThrow();
});

/**
 * Seconds since midnight in three bytes, the highest first: 0x007e90 is 32,400, or 9 × 3,600.
 */
const nineOClock = [0x00, 0x7e, 0x90];

it('a light tells of its loop, its favorites, its timers and its white', () => {
  const head = [1, 4, 190, 2, 255, 5, 24, 9, 8, 7, 1, 12];
  // Two timers are announced, of seven bytes each: number, action, days, three for the time, and
  // whether it is enabled. The days 65 come out as 64 and 1. Only five bytes are left for the
  // second timer, which is dropped without an error.
  const timers = [2, 3, 1, 65, ...nineOClock, 1, 4, 0, 0, 0, 14];
  const report = Uint8Array.from([...head, 3, 7, 205, 150, ...timers]);
  const { ports, timingTasks } = decodeReport(report, { model: builtInModels.modelOf(4) });
  expect(ports.get(1)).toMatchObject({
    lfxLoopMode: 'favorite',
    soundSourceType: 'audioPlayer',
    favLfxModeIds: [
      { favId: 0, lfxMode: { modeType: 'regular', modeId: 7 } },
      { favId: 1, lfxMode: { modeType: 'rhythm', modeId: 205 } },
      { favId: 2, lfxMode: { modeType: 'regularW', modeId: 150 } },
    ],
    lfx: { pixelCount: 24, rhythmSensitivity: 12 },
  });
  // The second is cut off.
  expect(timingTasks).toEqual([
    { id: 3, action: 1, repeat: [64, 1], time: 32_400, enabled: true, portActions: [] },
  ]);

  const wallLight = decodeReport(Uint8Array.from([...head, 0, 0, 1, 0, 5, 3]), {
    model: builtInModels.modelOf(25),
  });
  expect(wallLight.extra).toEqual([5, 3]);

  const later = [1, 51, 7, 0, 100, 0, 1, 2, 3, 16, 3, 1, 9, 9, 9, 0, 2, 51, 0];
  const own = decodeReport(Uint8Array.from(later), { model: builtInModels.modelOf(10) });
  expect(own.ports.get(1)).toMatchObject({
    lfx: {
      modeType: 'diy',
      modeId: 3,
      whiteLightBrightness: 0.2,
      diy: { segments: [{ color: 0xff090909 }] },
    },
  });
});

it.each([
  [0, 'single'],
  [1, 'regular'],
  [2, 'rhythm'],
  [4, 'favorite'],
  [16, 'favorite'],
])('a light that reports the loop %i goes through its list "%s"', (loop, mode) => {
  // Only the second byte differs between the rows; 4 and 16 both mean the favorites.
  const report = Uint8Array.from([1, loop, 5, 0, 255, 5, 24, 9, 8, 7, 1, 12, 0]);
  const { ports } = decodeReport(report, { model: builtInModels.modelOf(4) });
  expect(ports.get(1)?.lfxLoopMode).toBe(mode);
});

it('a light with white beside its colors has orders of its own', () => {
  const model = builtInModels.modelOf(23);
  const report = Uint8Array.from([1, 0, 190, 8, 255, 5, 24, 9, 8, 7, 1, 12, 0, 0, 51, 0]);
  const lights = decodeReport(report, { model }).ports.get(1) ?? expect.fail();
  expect(lights.colorChannelOrder).toBe('rwgb');
  expect(familyOf(model).channelTypeOf(lights.lightsDriverType, model)).toBe('rgbw');
});

it('channels share their sensitivity, and run up to 240 pixels', () => {
  // Speed 12 is out of range and comes out as 10. The length takes two bytes, 1 × 256 + 44 = 300,
  // and is cut to 240.
  const channel = [1, 5, 0, 51, 12, 1, 44, 0, 1, 2, 3];
  const report = Uint8Array.from([...channel, ...zeros(33), 9, 0]);
  const { ports } = decodeReport(report, { model: builtInModels.modelOf(2) });
  expect(ports.get(1)?.lfx).toMatchObject({
    speed: 10,
    pixelCount: 240,
    direction: 'backward',
  });
  expect([...ports.values()].map(({ lfx }) => lfx.rhythmSensitivity)).toEqual([9, 9, 9, 9]);
});

it('a controller in a car tells of its triggers and of its scenes', () => {
  // Thirteen bytes per trigger. In the first, the duration 40 is cut to 30, speed 20 to 10 and
  // length 300 to 240. In the second, effect 25 is read as a solid color, while 30 in the last is
  // a regular effect again.
  const signals = [
    [0, 1, 5, 40, 7, 20, 1, 44, 0, 9, 8, 7, 255],
    [1, 0, 255, 3, 25, 5, 0, 30, 1, 255, 0, 0, 51],
    [2, 1, 0, 0, 116, 5, 0, 30, 1, 0, 0, 0, 0],
    [3, 0, 0, 0, 30, 5, 0, 30, 1, 0, 0, 0, 0],
  ];
  const report = Uint8Array.from([...zeros(44), 9, 0, ...signals.flat(), 1]);
  const { triggerConfigs, sceneLoopOn } = decodeReport(report, {
    model: builtInModels.modelOf(2),
  });
  expect(sceneLoopOn).toBe(true);
  const [left, right, brake, reverse] = triggerConfigs;
  expect(left).toMatchObject({
    useDefaultLightingEffect: false,
    ports: 5,
    lightingEffectDuration: 30,
    lights: { lfx: { modeId: 7, speed: 10, pixelCount: 240, direction: 'backward' } },
  });
  expect(right).toMatchObject({
    useDefaultLightingEffect: true,
    lights: { lfx: { modeType: 'solidColor', solidColor: 0xffff0000, brightness: 0.2 } },
  });
  expect(brake?.lights.lfx).toMatchObject({ modeType: 'rhythm', modeId: 116 });
  expect(reverse?.lights.lfx).toMatchObject({ modeType: 'regular', modeId: 30 });
});

it.each([9, 15, 23, 25])('a light of model %i tells at the end what others don’t', (id) => {
  const model = builtInModels.modelOf(id);
  const { report } = familyOf(model);
  const told = decodeReport(report.write(report.assume({ model })), { model });
  // 0.4 is exactly 102 of 255, so it survives being written as one byte; a value between two steps
  // would come back changed.
  for (const { lfx } of told.ports.values()) lfx.whiteLightBrightness = 0.4;
  if (told.extra) told.extra = [3, 4];
  expect(decodeReport(report.write(told), { model })).toMatchObject(
    id === 25 ? { extra: [3, 4] } : told,
  );
});
