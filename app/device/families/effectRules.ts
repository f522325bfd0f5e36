/*
 * Decides from the mode and number of an effect, and from how the light is driven, whether a
 * parameter changes the effect and whether it can pause. The tables hold ranges of numbers, each
 * table for one mode: those named "without" list exceptions, while whiteWithPause lists what can.
 * For length and pause, a table counts only if the matching output, color or cw, is 'ic'.
 */
import type { LfxMode } from '../enumerations';
import type { LightDriverTypeParam } from '../records/LightDriverTypeParam';
import type { FeatureParameter } from './effectPages';

/** Numbers of effects, both ends included. */
type Range = readonly [first: number, last: number];

const among =
  (...ranges: Range[]) =>
  (effect: number): boolean =>
    ranges.some(([first, last]) => effect >= first && effect <= last);

// Stars, breaths and the like run nowhere; spins have a length of their own.
const regularWithoutDirection = among([6, 8], [78, 104], [125, 146]);
const regularWithoutLength = among([6, 7], [78, 104], [146, 146]);
const regularWithoutPause = among([2, 14], [22, 28], [78, 104], [125, 138], [146, 146]);
const whiteWithoutDirection = among([1, 2], [4, 6]);
const whiteWithoutLength = among([1, 2]);
const whiteWithPause = among([5, 9]);
const rhythmWithoutLength = among([1, 4], [7, 8], [15, 18]);
const whiteRhythmWithoutLength = among([1, 1], [3, 3]);

/** Whether a parameter changes anything about an effect. */
export function isParameterUsed(
  parameter: FeatureParameter,
  driver: LightDriverTypeParam,
  mode: LfxMode,
  effect: number,
): boolean {
  switch (parameter) {
    case 'effectDir':
      if (mode === 'regular') return !regularWithoutDirection(effect);
      return mode !== 'regularW' || !whiteWithoutDirection(effect);
    case 'color':
      if (mode !== 'rhythm') return true;
      // With 'ic' color, 2 and 14 use the color while 13 and 16 don't; with any other, 3 alone
      // does.
      return driver.color === 'ic' ? effect % 2 === 0 && effect <= 14 : effect === 3;
    case 'pixel':
      // Without pixels on the matching output hasOwnLength is false, so the parameter counts as
      // used.
      return !hasOwnLength(driver, mode, effect);
    default:
      return true;
  }
}

function hasOwnLength(driver: LightDriverTypeParam, mode: LfxMode, effect: number): boolean {
  const hasColorPixels = driver.color === 'ic';
  const hasWhitePixels = driver.cw === 'ic';
  switch (mode) {
    case 'regular':
      return hasColorPixels && regularWithoutLength(effect);
    case 'regularW':
      return hasWhitePixels && whiteWithoutLength(effect);
    case 'rhythm':
      return hasColorPixels && rhythmWithoutLength(effect);
    case 'rhythmW':
      return hasWhitePixels && whiteRhythmWithoutLength(effect);
    default:
      return false;
  }
}

/** Some effects can't stand still. */
export function canPause(driver: LightDriverTypeParam, mode: LfxMode, effect: number): boolean {
  if (driver.color === 'ic' && mode === 'regular') return !regularWithoutPause(effect);
  if (driver.cw === 'ic' && mode === 'regularW') return whiteWithPause(effect);
  // White effects get here only when cw isn't 'ic', and then none can pause; whatever else gets
  // here can.
  return mode !== 'regularW';
}
