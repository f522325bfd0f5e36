/*
 * Checks, on the built-in models, which of them a typed text finds and which ones a search for a
 * chosen model includes.
 */
import { expect, it } from 'vitest';
import type { DeviceCategory, DeviceModel } from '../../../device/catalogue/DeviceModel';
import { builtInModels } from '../../../device/discovery/discoveryFixture';
import { modelsToFind } from './chooseModel';
import { findModels } from './findModels';

const { models, categories } = builtInModels;

// Blanks around the text and upper or lower case make no difference; blanks alone find nothing.
it.each([
  ['  ', []],
  [' light ', ['Light Bar', 'Wall Light']],
  ['qm19', ['QM193K', 'QM194K', 'QM195K', 'QM196K', 'QM198K', 'QM199K']],
  ['nothing like it', []],
])('finds models by "%s"', (text, expected) => {
  expect(findModels(categories, text).map(({ model }) => model.name)).toEqual(expected);
});

it('looks for variants that are sold under the same name, but not for models of their own', () => {
  const childrenOf = (id: number) => models.filter(({ parent }) => parent?.identifier === id);
  const kits = categories[2] as DeviceCategory;
  const lightBar = models.find(({ identifier }) => identifier === 24) as DeviceModel;
  const found = modelsToFind({ childrenOf }, kits, lightBar);
  // 26 derives from 24 and isn't listed among the kits; derived models that are listed there stay
  // out.
  expect(found.map(({ identifier }) => identifier)).toEqual([24, 26]);
});
