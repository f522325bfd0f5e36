/*
 * Builds GradientPresets over an empty store that refuses every write: the four built-in gradients
 * must still be there, although the constructor tries to store them.
 */
import { expect, test } from 'vitest';
import { Preferences } from '../../shell/preferences';
import { GradientPresets } from './GradientPresets';

test('gradients are at hand while nothing can be stored, and nobody is bothered with that', async () => {
  const set = () => Promise.reject(new Error('The connection to the host was lost'));
  const preferences = new Preferences({ load: async () => ({}), set });
  expect(new GradientPresets(1, preferences).gradients).toHaveLength(4);
});
