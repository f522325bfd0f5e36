import type { Page } from './page';
import type { PageRoute } from './route';

/** Routes to pages that show nothing. */
export function emptyRoutes(...pages: readonly Page<never, unknown>[]): PageRoute[] {
  return pages.map(({ path }) => ({ path, load: async () => () => null }));
}
