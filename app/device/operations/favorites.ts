import { LfxMode } from '../enumerations';
import type { GradientStop } from '../records/Lfx';
import type { FavLfxModeId } from '../records/LightsConfigData';
import { given, rgbBytes } from './bytes';
import type { OperationTable } from './Operation';

/** Says that the stops themselves follow, not the number of a stored gradient. */
const OWN_GRADIENT = 255;

export const stopBytes = ({ position, color }: GradientStop) => [position, ...rgbBytes(color)];

function isOwnEffect({ lfxMode }: FavLfxModeId): boolean {
  return lfxMode.modeType === 'diy' || lfxMode.modeType === 'diyGradient';
}

function freeSlot(
  taken: readonly number[],
  { first, last }: { first: number; last: number },
): number {
  const highest = Math.max(first - 1, ...taken);
  if (highest < last) return highest + 1;
  for (let slot = first; slot < last; slot += 1) {
    if (!taken.includes(slot)) return slot;
  }
  throw new Error('Every slot for favorites is taken');
}

export const favoriteOperations: OperationTable<
  | 'setLfxGradient'
  | 'saveDiyLfx'
  | 'favoriteLfx'
  | 'updateFavoriteLfxList'
  | 'saveFavoriteEffectList'
> = {
  setLfxGradient({ family, lights }, stops, gradientId = OWN_GRADIENT) {
    const gradient = [...stops];
    const { diyGradientLfx } = lights.lfx;
    return {
      command: 'setLfxGradient',
      args: [0, 0, gradientId, stops.length, ...stops.flatMap(stopBytes)],
      lfx:
        family.diyForm === 'strip'
          ? { diyGradientLfx: { ...diyGradientLfx, gradientColors: gradient } }
          : { gradientId, ...(gradient.length > 0 && { gradient }) },
    };
  },

  saveDiyLfx({ family, lights }, { modeId, segments }) {
    const bytes = segments.flatMap(({ pixelCount, position, color }) => [
      ...given(pixelCount),
      ...(family.diyForm === 'scene' ? given(position) : []),
      ...rgbBytes(color),
    ]);
    return {
      command: 'saveDiyLfx',
      args: family.diyForm === 'scene' ? [modeId, segments.length, ...bytes] : [modeId, ...bytes],
      lfx: {
        diy: {
          modeId: family.diyForm === 'scene' ? modeId : lights.lfx.diy.modeId,
          segments: [...segments],
        },
      },
    };
  },

  favoriteLfx({ family, lights }, lfxMode) {
    const { favLfxModeIds } = lights;
    const favId = freeSlot(
      favLfxModeIds.map((favorite) => favorite.favId),
      family.favoriteSlots,
    );
    return {
      command: 'favoriteLfx',
      args: [favId, LfxMode.codeOf(lfxMode.modeType), lfxMode.modeId],
      lights: { favLfxModeIds: [...favLfxModeIds, { favId, lfxMode }] },
      replacedBy: 'none',
      result: favId,
    };
  },

  updateFavoriteLfxList({ family, lights }, favIds) {
    const { favLfxModeIds } = lights;
    const others = family.listsOwnEffectsApart
      ? favLfxModeIds.filter((favorite) => !isOwnEffect(favorite))
      : [];
    const listed = favIds.flatMap((id) => favLfxModeIds.find(({ favId }) => favId === id) ?? []);
    return {
      command: 'updateFavoriteLfxList',
      args: favIds,
      lights: {
        favLfxModeIds: [...others.filter((favorite) => !listed.includes(favorite)), ...listed],
      },
    };
  },

  saveFavoriteEffectList({ lights }, effects) {
    const own = lights.favLfxModeIds.filter(isOwnEffect);
    return {
      command: 'saveFavoriteEffectList',
      args: effects.flatMap(({ modeType, modeId }) => [LfxMode.codeOf(modeType), modeId]),
      lights: { favLfxModeIds: [...effects.map((lfxMode, favId) => ({ favId, lfxMode })), ...own] },
    };
  },
};
