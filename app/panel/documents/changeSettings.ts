import type { Animation } from './animations';
import type { GridParams } from './parameters';

/** A grid turns and zooms as fast as it is, unless somebody has set one of them apart. */
function speedsOfGrid(grid: GridParams, changes: Partial<GridParams>): Partial<GridParams> {
  if (changes.speed !== undefined) {
    // 1.1 × 10 is a little more than 11.
    const steps = Math.ceil(changes.speed * 10 - 1e-9);
    return { rotationSpeed: steps, zoomSpeed: steps };
  }
  if (changes.rotationSpeed === undefined && changes.zoomSpeed === undefined) return {};
  const { rotationSpeed, zoomSpeed } = { ...grid, ...changes };
  return { speed: Math.min(rotationSpeed, zoomSpeed) / 10 };
}

/** An animation with other settings, and with those that go along with them. */
export function changeSettings<Changed extends Animation>(
  animation: Changed,
  changes: Partial<Changed['parameters']>,
): Changed {
  const { name, parameters } = animation as Animation;
  let along: object = {};
  if (name === 'Grid') along = speedsOfGrid(parameters, changes);
  const changed = { ...parameters, ...along, ...changes };
  // A text that stands still has nowhere to turn back.
  if ('backAndForth' in changed && changed.direction === 'none') changed.backAndForth = false;
  return { ...animation, parameters: changed };
}
