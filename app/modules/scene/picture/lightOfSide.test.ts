/*
 * Checks what each side of a light with colors and white shows while an effect of either side is
 * played, with and without white beside the colors.
 */
import { expect, test } from 'vitest';
import type { LfxMode } from '../../../device/enumerations';
import { defaultLightsConfig } from '../../../device/records/LightsConfigData';
import { lanModel } from '../../../device/session/sessionFixture';
import { lightOfSide } from './lightOfSide';

test.each<
  [plays: LfxMode, coexists: boolean, color: LfxMode | undefined, white: LfxMode | undefined]
>([
  ['regular', false, 'regular', undefined],
  ['regular', true, 'regular', 'solidColorW'],
  ['rhythmW', false, undefined, 'rhythmW'],
  ['rhythmW', true, 'solidColor', 'rhythmW'],
])('%s, white beside colors: %s', (modeType, isWhiteLightCoexistWithRGB, color, white) => {
  const { lfx, ...lights } = defaultLightsConfig();
  // Everything but these fields keeps its default, so the rows differ just in mode and
  // coexistence.
  const state = { ...lights, isWhiteLightCoexistWithRGB, lfx: { ...lfx, modeType, modeId: 2 } };
  // A dark side has no state at all, hence the undefined in the table.
  const shownAs = (side: 'color' | 'white') =>
    lightOfSide(state, lanModel(126), side)?.lfx.modeType;
  expect([shownAs('color'), shownAs('white')]).toEqual([color, white]);
});
