/*
 * Pins down the exact text that the functions of recordTexts give, from a short subgroup to a
 * group with its model and devices. Several records are defaults with a few fields set, so a
 * changed default can fail these tests just as a changed text can. Patterns are anchored at the
 * end where the last comma matters.
 */
import { expect, test } from 'vitest';
import { unknownModel } from '../catalogue/DeviceModel';
import { toLightingRow } from '../session/lightingRow';
import { defaultLfx } from './Lfx';
import { defaultLightsConfig } from './LightsConfigData';
import {
  artNetText,
  channelText,
  groupedChannelText,
  groupText,
  lfxText,
  lightsText,
  modelText,
  subgroupText,
} from './recordTexts';

test('the log has all that a light plays, one field a line', () => {
  const lfx = defaultLfx();
  // Colors are logged in decimal, 0xff0000ff as 4278190335, and the undefined position as null.
  lfx.diy.segments = [{ pixelCount: 3, position: undefined, color: 0xff0000ff }];
  lfx.gradient = [{ position: 0, color: 7 }];
  const text = lfxText(lfx);
  expect(text).toMatch(/^Lfx\(\n {6}isPlaying: true,\n {6}brightness: 1,\n/);
  expect(text).toContain(
    'diy:     DiyLfx(modeId: 1, segments: [DiyLfxSegment{pixelCount: 3, position: null, color: 4278190335}])\n    ,\n',
  );
  expect(text).toMatch(/\n {6}gradientId: null,\n {6}gradient: \[\(0: 7\)\],\n {4}\)$/);
  const lights = lightsText({ ...defaultLightsConfig(), lfx });
  // The text of the effect stands inside that of the lights unchanged, its indentation included.
  expect(lights).toContain(text);
  expect(lights).toMatch(
    /lightsDriverType: LightDriverTypeParam\{lightDriverType: 6, color: LightDriverType.ic, .*icChannelCount: 3\},\n/,
  );
});

test('a channel goes through one list at most', () => {
  const text = channelText({ ...defaultLightsConfig(), lfxLoopMode: 'rhythm' });
  // Picks out the three flags in the order in which they are logged: regular, rhythm, favorite.
  const loops = [...text.matchAll(/LoopEnabled: (\w+)/g)].map(([, isOn]) => isOn);
  expect(loops).toEqual(['false', 'true', 'false']);
  // No comma follows the last field here, unlike in the texts of lfxText and lightsText.
  expect(text).toMatch(/LoopEnabled: false\n {4}\)$/);
});

test('subgroups and universes are written as the maker’s tools read them', () => {
  expect(subgroupText({ address: 10, members: [0xc000, 0xc001] })).toBe(
    'SubgroupInfo(22, [c000, c001])',
  );
  const config = { channelsPerUniverse: 510, startUniverse: 0, portUniverseCounts: [2, 1] };
  expect(artNetText(config)).toBe(
    '    ArtNetConfig(\n      channelsPerUniverse: 510,\n      startUniverse: 0,\n      portUniverseCounts: [2, 1]\n    )\n    ',
  );
});

test('models, groups and what a group showed are written so, too', () => {
  const model = { ...unknownModel(5), extra: { a: 1, b: 'c' } };
  const shown =
    '    DeviceModel(\n      identifier: 5, \n      name: unknown, \n      parent: null, \n      imageUrl: , \n' +
    '      homeUri: /sennik, \n      connection: [bluetooth, lan], \n      features  = []),\n' +
    '      colorChannelType = 1,\n      friendlyName = null,\n      extra = {a: 1, b: c},\n    ';
  expect(modelText(model)).toBe(shown);
  const devices = [
    { code: 'A', name: 'One' },
    { code: 'B', name: 'Two' },
  ];
  // The model's text goes in as it is. Between devices stand a comma, a space and a bare line
  // break, so the second one starts without indentation.
  expect(groupText({ id: 3, name: 'Room', uuid: 'u', model, devices })).toBe(
    `    DeviceGroup(\n      id: 3,\n      name: Room,\n      uuid: u,\n      deviceModel: ${shown}\n` +
      '      devices: [\n        Device(code: A, name: One), \nDevice(code: B, name: Two)\n      ]\n    )\n    ',
  );
  const channel = toLightingRow(defaultLightsConfig(), model);
  // The ids are kept as one string but logged as a list: 3,9 gives [3, 9].
  expect(groupedChannelText({ ...channel, favLightingEffectCodes: '3,9' })).toMatch(
    /^GroupedLightingChannelConf\(\n {6}regularEffectCode: 1,\n[\s\S]+\n {6}favoriteLightingEffectIds: \[3, 9\],\n {4}\)$/,
  );
});
