/*
 * Checks both conditions of canBeAdded with built-in models that are each heard over a single
 * connection: there has to be a usable kind, and an accessory mustn't have a parent.
 */
import { expect, it } from 'vitest';
import { builtInModels } from '../../../device/discovery/discoveryFixture';
import type { ConnectionCapability } from '../../../device/enumerations';
import { createDevice } from '../../../device/families/reports';
import { canBeAdded } from './canBeAdded';

// 44_034 lies within the accessory range of 44_033 to 44_287 and still passes, which takes a model
// without a parent.
it.each<[string, number, ConnectionCapability, boolean]>([
  ['a strip that answers', 78, 'lan', true],
  ['a microphone that belongs to a car', 44_033, 'bluetooth', false],
  ['a remote control of its own', 44_034, 'bleMesh', true],
  ['a controller that only advertises by radio', 157, 'bluetooth', false],
])('%s', (_, model, heardOver, expected) => {
  const device = createDevice({
    code: '514D0000A00000000001',
    name: '',
    model: builtInModels.modelOf(model),
  });
  device.reachable.add(heardOver);
  device.addresses.set(heardOver, '1');
  expect(canBeAdded(device)).toBe(expected);
});
