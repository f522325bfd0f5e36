/*
 * Compares the text that recordText makes of a record with what the log should hold. Short records
 * are checked whole, the model line by line and the lights by excerpts, so spaces, commas and line
 * ends count as much as the values.
 */
import { expect, test } from 'vitest';
import { unknownModel } from '../catalogue/DeviceModel';
import { defaultLightsConfig } from './LightsConfigData';
import { type RecordName, recordText } from './recordText';

// Each row is the name of a form, a record and its whole text. The id 10 becomes 22 in base 4 (2 ×
// 4 + 2), and fields that are undefined or left out, such as ipAddr, come out as null.
test.each<[RecordName, object, string]>([
  ['SubgroupInfo', { id: 10, addresses: [0xc000, 0xc001] }, 'SubgroupInfo(22, [c000, c001])'],
  [
    'NetworkInfo',
    { connectType: 3, wifiState: 'sta', ssid: 'Home', isRemoteAvailable: false },
    'connectType: 3, wifiState: WifiState.sta, ssid: Home, ipAddr: null, isRemoteAvailable: false, boundUid: null',
  ],
  [
    'DiyLfxSegment',
    { pixelCount: 6, position: undefined, color: 0xffff0000 },
    'DiyLfxSegment{pixelCount: 6, position: null, color: 4294901760}',
  ],
  [
    'ChannelGroupRow',
    { id: undefined, deviceId: 1, groupId: 2, name: 'Desk', channels: 3 },
    '{id: null, deviceId: 1, groupId: 2, name: Desk, channels: 3}',
  ],
])('%s', (name, record, text) => {
  expect(recordText(name, record)).toBe(text);
});

test('a channel that loops through music effects', () => {
  // The record holds nothing but effectLoop. Its other fields print null, and the pattern passes
  // over them.
  const flags = recordText('LightingChannelConf', { effectLoop: 'musical' }).match(
    /\w+LoopEnabled: \w+/gi,
  );
  expect(flags).toEqual([
    'lightingEffectLoopEnabled: false',
    'audioLightingEffectLoopEnabled: true',
    'favoriteLightingEffectLoopEnabled: false',
  ]);
});

test('a model names its parent, its kinds and its settings', () => {
  const model = { ...unknownModel(7), connection: ['bluetooth', 'lan'], extra: { features: 1 } };
  expect(recordText('DeviceModel', model).split('\n')).toEqual([
    '    DeviceModel(',
    '      identifier: 7, ',
    '      name: unknown, ',
    '      parent: null, ',
    '      imageUrl: , ',
    '      homeUri: /sennik, ',
    '      connection: [bluetooth, lan], ',
    '      features  = []),',
    '      colorChannelType = 1,',
    '      friendlyName = null,',
    '      extra = {features: 1},',
    '    ',
  ]);
});

test('the lights of a port with their effect', () => {
  const lights = defaultLightsConfig();
  // The favId is no part of the text: these two give (2, LfxMode.regular),(3, LfxMode.rhythm).
  lights.favLfxModeIds = [
    { favId: 0, lfxMode: { modeId: 2, modeType: 'regular' } },
    { favId: 1, lfxMode: { modeId: 3, modeType: 'rhythm' } },
  ];
  lights.lfx.diy.segments = [{ pixelCount: 6, position: 0, color: 1 }];
  const text = recordText('LightsConfigData', lights);
  expect(text).toContain('LightsConfigData(\n      isLightOn: true,\n      lfx: Lfx(\n');
  // The form of DiyLfx ends in a line break and four spaces, which puts the comma of the outer
  // form on a line of its own.
  expect(text).toContain('      diy:     DiyLfx(modeId: 1, segments: [(6, 0, 1)])\n    ,\n');
  expect(text).toContain('gradientColors: [(0: 4294901760), (85: 4294967040), ');
  expect(text).toContain('      favLfxModeIds: [(2, LfxMode.regular),(3, LfxMode.rhythm)],\n');
  expect(text).toContain('      colorChannelOrder: ColorChannelOrder.rgb,\n');
});
