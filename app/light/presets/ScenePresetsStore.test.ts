/*
 * Checks how stored text becomes the lists of preset colors, and how a change travels through the
 * store back into that text. The first tests hand JSON straight to the reader. The last one works
 * on preferences in memory, with two stores on one `Preferences` and a third on a fresh load of
 * the same memory. What the reader makes of an empty object is the yardstick for the lists that a
 * case leaves out.
 */
import { autorun } from 'mobx';
import { expect, onTestFinished, test } from 'vitest';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { Preferences } from '../../shell/preferences';
import { cctValueAt, readSceneColorPresets } from './SceneColorPresets';
import { ScenePresetsStore } from './ScenePresetsStore';

const KEY = 'scene_ui:effect_multi_colors';
const TRANSPARENT_RED = 0x00ff0000;
const OPAQUE_RED = 0xffff0000;
const defaults = readSceneColorPresets('{}');

test.each([
  {
    name: 'single colors are opaque, sets are as they were made',
    stored: {
      monoSolid: [TRANSPARENT_RED],
      solid: [{ fx: TRANSPARENT_RED, fx2: 0xff00ff00, bg: 0 }],
    },
    read: { monoSolid: [OPAQUE_RED], solid: [{ fx: TRANSPARENT_RED, fx2: 0xff00ff00, bg: 0 }] },
  },
  {
    name: 'what a stop of a gradient lacks is filled in',
    stored: { gradient: [{ colors: [{ pos: 10 }, { color: 255 }] }] },
    read: {
      gradient: [
        [
          { position: 10, color: OPAQUE_RED },
          { position: 0, color: 0xff0000ff },
        ],
      ],
    },
  },
  {
    name: 'both shares of a white make a whole',
    stored: { cct: [0xffff, 0x1234], dynamicCct: [] },
    read: { cct: [0xff00, 0x12ed], dynamicCct: [] },
  },
  {
    name: 'a broken list costs no other',
    stored: { solid: [{ fx: 1 }], gradient: 'all', monoSolid: null, monoDynamic: [OPAQUE_RED] },
    read: { monoDynamic: [OPAQUE_RED] },
  },
])('$name', ({ stored, read }) => {
  // `read` names just the lists that must differ from the defaults. In the case with broken lists,
  // `solid`, `gradient` and `monoSolid` are missing from it, so each has to fall back by itself
  // while `monoDynamic` is kept.
  expect(readSceneColorPresets(JSON.stringify(stored))).toEqual({ ...defaults, ...read });
});

test('a text that says nothing gives the default colors', () => {
  expect(defaults.solid).toHaveLength(4);
  expect(defaults.cct).toEqual([1, 190 / 255, 65 / 255, 0].map(cctValueAt));
  for (const stored of ['', '[]', '{"solid"']) {
    expect(readSceneColorPresets(stored)).toEqual(defaults);
  }
});

test('a change is seen on every page, and after the next start', async () => {
  const memory = new MemoryPreferences();
  const preferences = await Preferences.load(memory);
  const seen: (readonly number[])[] = [];
  const page = new ScenePresetsStore(preferences);
  // `autorun` runs at once, so the defaults are the first entry in `seen`. The function it returns
  // stops it when the test ends.
  onTestFinished(autorun(() => void seen.push(page.presets.monoDynamic)));
  // A second store makes the change, so `page` can only learn of it through the shared preference.
  // The white comes back as it was given because 0x80 + 0x7f is 0xff already; 0x1234 would be read
  // as 0x12ed.
  new ScenePresetsStore(preferences).update({ monoDynamic: [OPAQUE_RED], cct: [0x807f] });
  expect(seen).toEqual([defaults.monoDynamic, [OPAQUE_RED]]);

  const next = new ScenePresetsStore(await Preferences.load(memory));
  expect(next.presets).toEqual({ ...defaults, monoDynamic: [OPAQUE_RED], cct: [0x807f] });
  const stored = JSON.parse(String(memory.stored.get(KEY)));
  // Only two lists were handed to `update`, but the store merges them into the present ones, so
  // all are written, in the order of the defaults.
  expect(Object.keys(stored)).toEqual(Object.keys(defaults));
  // Earlier versions have written it so, and read it, too.
  expect(stored.gradient[0].colors[1]).toEqual({ pos: 85, color: 0xffffff00 });
});
