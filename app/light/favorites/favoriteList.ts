import { effect } from '../../device/families/effect';
import type { EffectList, FavoriteList } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import { isOwnEffect } from '../../device/operations/favorites';
import type { FavLfxModeId } from '../../device/records/LightsConfigData';
import type { Light } from '../Light';

export const FAVORITES_TAB = 'favorites';

/** Favorites with numbers of their own, which a light keeps with all that they looked like. */
export function slotsOf({ model, controller }: Light): FavoriteList | undefined {
  const slots = familyOf(model).favorites.find(({ holds }) => holds !== 'builtIn');
  // Some lights have them only since a later firmware.
  const { behavior } = controller?.device.config ?? {};
  return controller && behavior?.hasFavorites !== false ? slots : undefined;
}

export function favoritesIn({ model, state }: Light): readonly FavLfxModeId[] {
  const isApart = familyOf(model).favorites.some(({ holds }) => holds === 'own');
  return isApart ? state.favLfxModeIds.filter(isOwnEffect) : state.favLfxModeIds;
}

/** The favorites of a light as a list of effects, since they are played by their numbers, too. */
export function favoriteList(light: Light): EffectList[] {
  if (!slotsOf(light)) return [];
  const effects = favoritesIn(light).map(({ favId }) => effect('favorite', favId, ''));
  return [{ page: 'favorites', side: 'color', controls: [], canLoop: true, effects }];
}
