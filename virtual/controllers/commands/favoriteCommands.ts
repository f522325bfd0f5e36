import type { Lfx } from '../../../app/device/records/Lfx';
import type { FavLfxModeId } from '../../../app/device/records/LightsConfigData';
import { LfxMode } from '../../wire/values';
import type { CommandHandler, CommandTable } from '../ControllerFamily';
import { lightCommands } from './lightCommands';
import { firstPort } from './ports';

const isOwnEffect = ({ lfxMode: { modeType } }: FavLfxModeId) =>
  modeType === 'diy' || modeType === 'diyGradient';

const saveFavorite: CommandHandler = (controller, [favId = 0, mode = 0, modeId = 0]) => {
  const port = firstPort(controller);
  const lfxMode = { modeId, modeType: LfxMode.fromCode(mode, 'solidColor') };
  port.favLfxModeIds = port.favLfxModeIds.filter((favorite) => favorite.favId !== favId);
  port.favLfxModeIds.push({ favId, lfxMode });
  controller.memory.favorites.set(favId, lookOf(port.lfx, lfxMode.modeType));
};

/**
 * What a favorite looks like. Own effects of the other kind don't belong to it, and stay as they are when it is
 * played.
 */
function lookOf({ diy, diyGradientLfx, ...lfx }: Lfx, mode: Lfx['modeType']): Partial<Lfx> {
  const own = { ...(mode === 'diy' && { diy }), ...(mode === 'diyGradient' && { diyGradientLfx }) };
  return structuredClone({ ...lfx, ...own });
}

/** A favorite comes back with the colors and the speed that it had when it became one. */
const play: CommandHandler = (controller, args, ports) => {
  lightCommands.setLfxMode?.(controller, args, ports);
  const { lfx } = firstPort(controller);
  const { modeType, modeId } = lfx;
  if (modeType === 'favorite') {
    const kept = structuredClone(controller.memory.favorites.get(modeId));
    Object.assign(lfx, kept, { modeType, modeId, isPlaying: true });
  }
  // The last style of each kind of own effects is kept as well.
  if (modeType === 'diy') lfx.diy.modeId = modeId;
  if (modeType === 'diyGradient') lfx.diyGradientLfx.modeId = modeId;
};

/** Puts the listed favorites in order and drops the others that `belong` to the same list. */
function reorder(
  favorites: readonly FavLfxModeId[],
  slots: readonly number[],
  belongs: (favorite: FavLfxModeId) => boolean,
): FavLfxModeId[] {
  const listed = slots.flatMap((slot) => favorites.filter(({ favId }) => favId === slot));
  return [...favorites.filter((favorite) => !belongs(favorite)), ...listed];
}

/** Strips keep the user's own effects and the chosen built-in ones side by side. */
export const stripFavoriteCommands: CommandTable = {
  setLfxMode: play,
  favoriteLfx: saveFavorite,
  updateFavoriteLfxList: (controller, slots) => {
    const port = firstPort(controller);
    port.favLfxModeIds = reorder(port.favLfxModeIds, slots, isOwnEffect);
  },
  saveFavoriteEffectList: (controller, args) => {
    const port = firstPort(controller);
    const chosen = Array.from({ length: args.length / 2 }, (_, favId) => ({
      favId,
      lfxMode: {
        modeType: LfxMode.fromCode(args[2 * favId] ?? 0, 'solidColor'),
        modeId: args[2 * favId + 1] ?? 0,
      },
    }));
    port.favLfxModeIds = [...chosen, ...port.favLfxModeIds.filter(isOwnEffect)];
  },
};

export const matrixFavoriteCommands: CommandTable = {
  setLfxMode: play,
  favoriteLfx: saveFavorite,
  updateFavoriteLfxList: (controller, slots) => {
    const port = firstPort(controller);
    port.favLfxModeIds = reorder(port.favLfxModeIds, slots, () => true);
  },
};
