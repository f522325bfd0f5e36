/*
 * Checks how a light with colors and white is split into sides. lightOfSide gives the playing side
 * the settings as they are, and the other side a steady light or nothing; shiningSides gathers the
 * sides whose brightness is above zero. The tests compare only modeType, which is enough to tell
 * these cases apart.
 */
import { expect, test } from 'vitest';
import type { LfxMode } from '../../device/enumerations';
import { findLightDriverTypeParam, noLightDriver } from '../../device/records/LightDriverTypeParam';
import { defaultLightsConfig } from '../../device/records/LightsConfigData';
import { lanModel } from '../../device/session/sessionFixture';
import { lightOfSide, shiningSides } from './lightOfSide';

test.each<
  [plays: LfxMode, coexists: boolean, color: LfxMode | undefined, white: LfxMode | undefined]
>([
  ['regular', false, 'regular', undefined],
  ['regular', true, 'regular', 'solidColorW'],
  ['rhythmW', false, undefined, 'rhythmW'],
  ['rhythmW', true, 'solidColor', 'rhythmW'],
])('%s, white beside colors: %s', (modeType, isWhiteLightCoexistWithRGB, color, white) => {
  const { lfx, ...lights } = defaultLightsConfig();
  const state = { ...lights, isWhiteLightCoexistWithRGB, lfx: { ...lfx, modeType, modeId: 2 } };
  const shownAs = (side: 'color' | 'white') =>
    lightOfSide(state, lanModel(126), side)?.lfx.modeType;
  expect([shownAs('color'), shownAs('white')]).toEqual([color, white]);
});

test('where colors and white shine together, a picture has both, and neither that is dark', () => {
  const { lfx, ...lights } = defaultLightsConfig();
  // Neither color nor cw of this driver type may be 'none', or shiningSides would return the
  // settings unsplit and the first expectation would fail.
  const lightsDriverType = findLightDriverTypeParam(11, noLightDriver);
  const shown = (whiteLightBrightness: number, isWhiteLightCoexistWithRGB = true) =>
    shiningSides(
      {
        ...lights,
        lightsDriverType,
        isWhiteLightCoexistWithRGB,
        lfx: { ...lfx, modeType: 'solidColorW', whiteLightBrightness },
      },
      lanModel(126),
    ).map((side) => side.lfx.modeType);
  expect(shown(0.5)).toEqual(['solidColor', 'solidColorW']);
  expect(shown(0)).toEqual(['solidColor']);
  // Without coexistence the settings come back whole, so the white mode stays as set.
  expect(shown(0.5, false)).toEqual(['solidColorW']);
});
