/*
 * Gathers the paths of all routes of the app and fails with a list of those that no way in either
 * table ends at.
 */
import { expect, test } from 'vitest';
import { modules } from '../app/start/modules';
import { otherRoutes } from '../app/start/otherRoutes';
import { waysAround, waysToLights } from './ways';

test('there is a way to every page', () => {
  const routes = [...modules.flatMap(({ routes = [] }) => routes), ...otherRoutes];
  const paths = routes.map(({ path }) => path);
  const ways = { ...waysAround, ...waysToLights };
  // Only the part before the first comma counts, so '/home, selecting' visits '/home'.
  const visited = Object.values(ways).flatMap((walk) => walk.map(([place]) => place.split(',')[0]));
  const missing = paths.filter((path) => !visited.includes(path));
  expect(missing).toEqual([]);
});
