import { expect, test } from 'vitest';
import { defaultLfx } from './Lfx';
import { defaultLightsConfig } from './LightsConfigData';
import { artNetText, channelText, lfxText, lightsText, subgroupText } from './recordTexts';

test('the log has all that a light plays, one field a line', () => {
  const lfx = defaultLfx();
  lfx.diy.segments = [{ pixelCount: 3, position: undefined, color: 0xff0000ff }];
  lfx.gradient = [{ position: 0, color: 7 }];
  const text = lfxText(lfx);
  expect(text).toMatch(/^Lfx\(\n {6}isPlaying: true,\n {6}brightness: 1,\n/);
  expect(text).toContain(
    'diy:     DiyLfx(modeId: 1, segments: [DiyLfxSegment{pixelCount: 3, position: null, color: 4278190335}])\n    ,\n',
  );
  expect(text).toMatch(/\n {6}gradientId: null,\n {6}gradient: \[\(0: 7\)\],\n {4}\)$/);
  const lights = lightsText({ ...defaultLightsConfig(), lfx });
  expect(lights).toContain(text);
  expect(lights).toMatch(
    /lightsDriverType: LightDriverTypeParam\{lightDriverType: 6, color: LightDriverType.ic, .*icChannelCount: 3\},\n/,
  );
});

test('a channel goes through one list at most', () => {
  const text = channelText({ ...defaultLightsConfig(), lfxLoopMode: 'rhythm' });
  const loops = [...text.matchAll(/LoopEnabled: (\w+)/g)].map(([, isOn]) => isOn);
  expect(loops).toEqual(['false', 'true', 'false']);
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
