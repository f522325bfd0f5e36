/*
 * Builds the commands for a light's favorites and for the user's own gradients and segmented
 * effects. Each operation derives the arguments and the new record values from the same input, so
 * that both agree. Lists of favorites are replaced by new arrays, not changed in place. Numbers
 * for new favorites come from a range of slots that `favoriteInto` is given.
 */
import { clamp } from '../../base/interpolation';
import { LfxMode } from '../enumerations';
import { type DiyLfxSegment, type GradientStop, OWN_GRADIENT } from '../records/Lfx';
import type { FavLfxModeId, LightsConfigData } from '../records/LightsConfigData';
import { rgbBytes } from './bytes';
import type { Operation, SomeOperations } from './Operation';
import { type Slots, usualSlots } from './slots';

export const stopBytes = ({ position, color }: GradientStop) => [position, ...rgbBytes(color)];

export function isOwnEffect({ lfxMode }: FavLfxModeId): boolean {
  return lfxMode.modeType === 'diy' || lfxMode.modeType === 'diyGradient';
}

/**
 * Goes on after the highest number in use and fills gaps only when the end is reached. With slots
 * 1 to 10, [1, 3] gives 4 and [1, 10] gives 2; an empty list gives `first`, because the maximum
 * starts one below it.
 */
function freeSlot(taken: readonly number[], { first, last }: Slots): number {
  const highest = Math.max(first - 1, ...taken);
  if (highest < last) return highest + 1;
  for (let slot = first; slot < last; slot += 1) {
    if (!taken.includes(slot)) return slot;
  }
  throw new Error('Every slot for favorites is taken');
}

/**
 * Four leading numbers, then four for each stop: two stops make 12. The count has to match the
 * stops that follow.
 */
export const gradientBytes = (stops: readonly GradientStop[], gradientId = OWN_GRADIENT) => [
  0,
  0,
  gradientId,
  stops.length,
  ...stops.flatMap(stopBytes),
];

/** The light expects one byte for the length of each segment, also where none is known. */
export const tellable = (segments: readonly DiyLfxSegment[]): DiyLfxSegment[] =>
  segments.map((segment) => ({ ...segment, pixelCount: clamp(segment.pixelCount ?? 0, 0, 255) }));

/**
 * The number is chosen when the operation runs, from the favorites known at that moment, and
 * handed back as the result. When no slot is free the error comes before any command is built.
 */
export function favoriteInto(slots: Slots): Operation<'favoriteLfx'> {
  return ({ lights: { favLfxModeIds } }, lfxMode) => {
    const favId = freeSlot(
      favLfxModeIds.map((favorite) => favorite.favId),
      slots,
    );
    return {
      command: 'favoriteLfx',
      args: [favId, LfxMode.codeOf(lfxMode.modeType), lfxMode.modeId],
      lights: { favLfxModeIds: [...favLfxModeIds, { favId, lfxMode }] },
      topic: 'none',
      result: favId,
    };
  };
}

/** The favorites with these numbers, in their order. */
export function listed({ favLfxModeIds }: LightsConfigData, favIds: readonly number[]) {
  // Numbers without a favorite are dropped: asking for [3, 9, 1] where 9 is unknown gives 3, then
  // 1.
  return favIds.flatMap((id) => favLfxModeIds.find(({ favId }) => favId === id) ?? []);
}

export const favoriteOperations = {
  setLfxGradient: (_, stops, gradientId = OWN_GRADIENT) => ({
    command: 'setLfxGradient',
    args: gradientBytes(stops, gradientId),
    // Without any, the light shows colors of its own, and may still remember those it was given.
    lfx: { gradientId, ...(stops.length > 0 && { gradient: [...stops] }) },
  }),

  saveDiyLfx(_, diy) {
    // The filled-in lengths go into the record too, so it holds what was sent: a missing length
    // becomes 0 and 300 becomes 255.
    const segments = tellable(diy.segments);
    return {
      command: 'saveDiyLfx',
      args: [
        diy.modeId,
        segments.length,
        ...segments.flatMap(({ pixelCount = 0, position = 0, color }) => [
          pixelCount,
          position,
          ...rgbBytes(color),
        ]),
      ],
      lfx: { diy: { modeId: diy.modeId, segments } },
    };
  },

  favoriteLfx: favoriteInto(usualSlots),

  // One list both sorts and deletes: a favorite whose number is left out disappears from the
  // record.
  updateFavoriteLfxList: ({ lights }, favIds) => ({
    command: 'updateFavoriteLfxList',
    args: favIds,
    lights: { favLfxModeIds: listed(lights, favIds) },
  }),

  // The given effects are numbered by their place, from 0. The user's own effects aren't taken
  // from the command's arguments but carried over from the record, behind the others.
  saveFavoriteEffectList({ lights }, effects) {
    const own = lights.favLfxModeIds.filter(isOwnEffect);
    return {
      command: 'saveFavoriteEffectList',
      args: effects.flatMap(({ modeType, modeId }) => [LfxMode.codeOf(modeType), modeId]),
      lights: { favLfxModeIds: [...effects.map((lfxMode, favId) => ({ favId, lfxMode })), ...own] },
    };
  },
} satisfies SomeOperations;
