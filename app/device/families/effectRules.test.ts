/*
 * Checks isParameterUsed and canPause against tables of effect numbers. A row names a driver and a
 * mode, lists the numbers to ask about and then those for which the rule must hold; among filters
 * the first list, and the result must equal the second, order included. Many numbers are the ends
 * of a range and their neighbors, so a range that is off by one shows as an extra or absent
 * number.
 */
import { expect, test } from 'vitest';
import type { LfxMode } from '../enumerations';
import { lightDrivers } from '../records/LightDriverTypeParam';
import type { FeatureParameter } from './effectPages';
import { canPause, isParameterUsed } from './effectRules';

const driver = (id: number) => {
  const found = lightDrivers.find(({ lightDriverType }) => lightDriverType === id);
  // The constants below call this while the file loads, so a wrong id stops all tests here at
  // once.
  if (!found) throw new Error(`No driver ${id}`);
  return found;
};
const dimmed = driver(10);
const pixels = driver(11);
const pixelsWithDimmedWhite = driver(9);

/** Of the given effects, those for which it holds. */
const among = (effects: number[], test: (effect: number) => boolean) => effects.filter(test);

test.each<[typeof pixels, LfxMode, FeatureParameter, number[], number[]]>([
  [
    pixels,
    'regular',
    'effectDir',
    [5, 6, 8, 9, 77, 78, 104, 105, 124, 125, 146],
    [5, 9, 77, 105, 124],
  ],
  [pixels, 'regularW', 'effectDir', [1, 2, 3, 4, 6, 7], [3, 7]],
  [pixels, 'regular', 'pixel', [5, 6, 7, 8, 78, 104, 125, 145, 146], [5, 8, 125, 145]],
  [pixels, 'regularW', 'pixel', [1, 2, 3], [3]],
  [pixels, 'rhythm', 'pixel', [1, 4, 5, 6, 7, 8, 9, 14, 15, 18], [5, 6, 9, 14]],
  [pixels, 'rhythmW', 'pixel', [1, 2, 3, 4], [2, 4]],
  [pixels, 'rhythm', 'color', [1, 2, 13, 14, 15, 16], [2, 14]],
  [dimmed, 'rhythm', 'color', [1, 2, 3], [3]],
  [dimmed, 'regular', 'pixel', [6, 146], [6, 146]],
])('what changes an effect: %o %s %s', (light, mode, parameter, effects, used) => {
  expect(among(effects, (effect) => isParameterUsed(parameter, light, mode, effect))).toEqual(used);
});

// White effects hang on the white output: 5 can pause with white pixels, and nothing asked about
// can with dimmed white.
test.each<[typeof pixels, LfxMode, number[], number[]]>([
  [
    pixels,
    'regular',
    [1, 2, 14, 15, 21, 22, 28, 29, 78, 104, 105, 138, 139, 145, 146],
    [1, 15, 21, 29, 105, 139, 145],
  ],
  [pixels, 'regularW', [4, 5, 9, 10], [5, 9]],
  [pixelsWithDimmedWhite, 'regularW', [3, 5], []],
  [dimmed, 'regular', [1, 2], [1, 2]],
])('what can stand still: %o %s', (light, mode, effects, pausable) => {
  expect(among(effects, (effect) => canPause(light, mode, effect))).toEqual(pausable);
});
