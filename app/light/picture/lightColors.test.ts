import { expect, test } from 'vitest';
import { builtInModels } from '../../device/discovery/discoveryFixture';
import { defaultLightsConfig } from '../../device/records/LightsConfigData';
import { lightColors } from './lightColors';

const strip = builtInModels.modelOf(31);

test('a picture has the colors of the light at their brightest, and none of a dark one', () => {
  const lights = defaultLightsConfig();
  Object.assign(lights.lfx, { modeType: 'solidColor', solidColor: 0xff800000 });
  expect(new Set(lightColors(lights, strip))).toEqual(new Set([0xffff0000]));
  lights.lfx.solidColor = 0xff000000;
  expect(lightColors(lights, strip)).toEqual([]);
  Object.assign(lights.lfx, { modeType: 'regular', modeId: 5 });
  expect(new Set(lightColors(lights, strip)).size).toBeGreaterThan(2);
});
