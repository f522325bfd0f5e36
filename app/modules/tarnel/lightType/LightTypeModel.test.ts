/*
 * Checks how the choices for the three outputs narrow one another, and which driver type comes out
 * of them.
 */
import { expect, test } from 'vitest';
import { LightTypeModel } from './LightTypeModel';

test('each output offers what goes with those before it', () => {
  const model = new LightTypeModel(9);
  expect(model.chosen).toEqual(['ic', 'pwm', 'none']);
  expect(model.choices).toEqual([
    ['none', 'pwm', 'ic'],
    ['none', 'pwm', 'ic'],
    ['none', 'pwm'],
  ]);
  // The outputs after the changed one are filled anew: after 'none' the first kind on offer is
  // 'pwm', then 'none', which makes type 1.
  model.choose(0, 'none');
  expect(model.choices.slice(1)).toEqual([
    ['pwm', 'ic'],
    ['none', 'pwm'],
  ]);
  expect(model.lightType.lightDriverType).toBe(1);

  // Types 11 and 14 have the same outputs.
  const variant = new LightTypeModel(14);
  expect(variant.lightType.lightDriverType).toBe(14);
  variant.choose(2, 'none');
  expect(variant.lightType.lightDriverType).toBe(8);
  // Back at the outputs of the stored type, 14 wins over 11, though 11 comes first among the
  // variants.
  variant.choose(2, 'ic');
  expect(variant.lightType.lightDriverType).toBe(14);
  const fresh = new LightTypeModel(0);
  // No type is found for 0, so the model starts from the default, 6. As that is no variant of the
  // later choice, the first one, 11, is taken.
  expect(fresh.lightType.lightDriverType).toBe(6);
  fresh.choose(1, 'ic');
  fresh.choose(2, 'ic');
  expect(fresh.variants.map(({ icChannelCount }) => icChannelCount)).toEqual([6, 5]);
  expect(fresh.variants).toContain(fresh.lightType);
  expect(fresh.lightType.lightDriverType).toBe(11);
});
