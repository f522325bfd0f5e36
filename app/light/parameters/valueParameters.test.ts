/*
 * Checks what valueParameterFor makes of the driver type for the length, and that brightness text
 * already allows for rounding to a byte.
 */
import { expect, test } from 'vitest';
import { percentText } from '../../common/slider/percentText';
import { builtInModels } from '../../device/discovery/discoveryFixture';
import { findLightDriverTypeParam, noLightDriver } from '../../device/records/LightDriverTypeParam';
import { defaultLightsConfig } from '../../device/records/LightsConfigData';
import { valueParameterFor, valueParameters } from './valueParameters';

// Only the driver with nothing but cold white counts in threes. The maximum comes from the longest
// run of the model's family, not from the driver.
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

// For example, 0.5 becomes byte 128, so it has to read like 128 / 255.
test('a brightness reads as it will when the light has told it', () => {
  const wanted = Array.from({ length: 1000 }, (_, step) => (step + 1) / 1000);
  const told = wanted.map((value) => Math.round(value * 255) / 255);
  expect(wanted.map(valueParameters.brightness.format)).toEqual(told.map(percentText));
});
