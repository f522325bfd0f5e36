import { withCode } from '../../common/code/withCode';
import type { HomeModel } from './HomeModel';

export type ItemActions = typeof import('./itemActions');

/** With their dialogs, they are more code than the page's own. */
export const loadItemActions = (): Promise<ItemActions> => import('./itemActions');

let lastTap: object | undefined;

/**
 * Does what the user has tapped on the home page. While the code for it is on its way, people tap again,
 * or go on to something else: only the last tap counts, and only while they still see what they tapped.
 * What then takes a while itself can ask once more.
 */
export async function withItemActions<Result>(
  home: Pick<HomeModel, 'isShown' | 'shownTab'>,
  act: (actions: ItemActions, isMeant: () => boolean) => Promise<Result>,
): Promise<Result | undefined> {
  const tap = {};
  lastTap = tap;
  const { shownTab } = home;
  const isMeant = () => lastTap === tap && home.isShown && home.shownTab === shownTab;
  return withCode(loadItemActions, async (actions) =>
    isMeant() ? act(actions, isMeant) : undefined,
  );
}
