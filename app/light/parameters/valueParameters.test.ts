import { expect, test } from 'vitest';
import { builtInModels } from '../../device/discovery/discoveryFixture';
import { findLightDriverTypeParam, noLightDriver } from '../../device/records/LightDriverTypeParam';
import { defaultLightsConfig } from '../../device/records/LightsConfigData';
import { valueParameterFor } from './valueParameters';

test.each([
  ['one white', 2, { minimum: 3, step: 3, maximum: 150 }],
  ['both whites', 13, { minimum: 1, step: 1, maximum: 150 }],
  ['colors', 6, { minimum: 1, step: 1, maximum: 150 }],
  ['colors and white', 8, { minimum: 1, step: 1, maximum: 150 }],
])('pixels of %s (driver %i) are counted as they are driven', (_, driver, range) => {
  const lightsDriverType = findLightDriverTypeParam(driver, noLightDriver);
  const state = { ...defaultLightsConfig(), lightsDriverType };
  const light = { state, model: builtInModels.modelOf(78) };
  expect(valueParameterFor('pixel', light)).toMatchObject(range);
});
