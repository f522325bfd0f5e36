/*
 * Drives a MatrixPresetsStore over preferences in memory: what update takes is checked in the
 * stored JSON and again in presets, then the stored gradients are broken on purpose.
 */
import { expect, test } from 'vitest';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { BLUE } from '../../base/color';
import { Preferences } from '../../shell/preferences';
import { MatrixPresetsStore } from './MatrixPresetsStore';

test('a matrix keeps its colors in three lists, of which a broken one costs no other', async () => {
  const memory = new MemoryPreferences();
  const preferences = await Preferences.load(memory);
  const store = new MatrixPresetsStore(preferences);
  const usual = store.presets;
  expect([usual.monoSolid, usual.gradient, usual.solid].map(({ length }) => length)).toEqual([
    7, 7, 4,
  ]);

  store.update({ monoSolid: usual.monoSolid.with(1, BLUE) });
  expect(JSON.parse(String(memory.stored.get('lfx_colors')))).toHaveLength(7);
  // Both lists of single colors are kept under one key, so a change to one shows in the other.
  expect(store.presets.monoDynamic[1]).toBe(BLUE);
  // update writes just the lists it is given.
  expect(memory.stored.has('lfx_gradients')).toBe(false);

  const gradient = [[BLUE, 0xffffffff].map((color, index) => ({ position: 255 * index, color }))];
  store.update({ gradient });
  expect(JSON.parse(String(memory.stored.get('lfx_gradients')))).toEqual([
    { colors: [BLUE, 0xffffffff], stops: [0, 255] },
  ]);
  expect(store.presets.gradient).toEqual(gradient);

  // Text that is no JSON, an object in place of a list, and a gradient without its stops.
  for (const broken of ['{"solid"', '{}', `[{"colors":[${BLUE}]}]`]) {
    await preferences.set('lfx_gradients', broken);
    expect(store.presets.gradient).toEqual(usual.gradient);
    expect(store.presets.monoSolid[1]).toBe(BLUE);
  }
});
