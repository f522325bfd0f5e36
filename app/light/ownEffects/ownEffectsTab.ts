/*
 * Describes a tab of the light and works out which effect lists it offers. The view is imported
 * only on demand. A light gets either no lists, or at least one for color, with its favorites
 * behind them if its family keeps own effects apart.
 */
import { lazyView } from '../../common/code/lazyView';
import { BrushIcon } from '../../common/icon/icons';
import { effectsOf } from '../../device/families/effectsOf';
import type { EffectList } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import { favoriteList } from '../favorites/favoriteList';
import type { LightTab } from '../frame/LightTab';
import type { Light } from '../Light';

/** Some lights list the favorites among them apart from others. */
function ownLists(light: Light): readonly EffectList[] {
  const { model, state, target } = light;
  // A mesh group has too little room in a message.
  if (target.kind === 'group' && target.group.kind === 'mesh') return [];
  const lists = effectsOf(model, state.lightsDriverType).filter(
    ({ page, side }) =>
      page === 'ownEffects' && (side === 'color' || state.isWhiteLightCoexistWithRGB),
  );
  // Lists of another side don't count alone: without one for color, the result is empty and
  // favorites aren't added either.
  if (!lists.some(({ side }) => side === 'color')) return [];
  const isApart = familyOf(model).favorites.some(({ holds }) => holds === 'own');
  return isApart ? [...lists, ...favoriteList(light)] : lists;
}

export const ownEffectsTab: LightTab = {
  key: 'ownEffects',
  label: 'diy',
  icon: BrushIcon,
  content: lazyView(async () => (await import('./OwnEffectsView')).OwnEffectsView),
  lists: ownLists,
  playsAtOnce: true,
};
