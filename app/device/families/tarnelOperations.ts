/*
 * Turns what the user changes into commands, each returned with its argument bytes and the change
 * to the known state that goes with it. tarnelOperations keeps its changes in the lights.
 * outputOperations takes over the same set but replaces two operations, whose settings belong to
 * single outputs and are therefore kept in the extra data of the config. State is passed on as new
 * objects, never changed in place.
 */
import { rgbBytes, twoBytes } from '../operations/bytes';
import {
  favoriteInto,
  gradientBytes,
  isOwnEffect,
  listed,
  tellable,
} from '../operations/favorites';
import { lightOperations } from '../operations/lights';
import { edit } from '../operations/PendingChanges';
import { powerResetAfter } from '../operations/settings';
import type { Slots } from '../operations/slots';
import { colorChannelOrderCode } from '../records/ColorChannelOrder';
import { withOnOffEffectOfOutput, withOrderOfOutput } from '../records/outputSettings';
import type { OwnOperations } from './FamilyDescription';
import { sideBySide } from './tarnelReport';

/** Of the user's own effects, which are listed apart from the built-in ones. */
export const ownSlots: Slots = { first: 21, last: 40 };

export const tarnelOperations: OwnOperations = {
  // The state gets a copy of the stops, so a later change to the caller's array doesn't reach it.
  setLfxGradient: ({ lights }, stops, gradientId) => ({
    command: 'setLfxGradient',
    args: gradientBytes(stops, gradientId),
    lfx: { diyGradientLfx: { ...lights.lfx.diyGradientLfx, gradientColors: [...stops] } },
  }),

  // The same reduced segments go into the bytes and into the state, so the state holds just what
  // the light was told. Two segments give modeId, count, color bytes, count, color bytes; a
  // missing count is sent as 0.
  saveDiyLfx({ lights }, diy) {
    const segments = sideBySide(tellable(diy.segments));
    return {
      command: 'saveDiyLfx',
      args: [
        diy.modeId,
        ...segments.flatMap(({ pixelCount = 0, color }) => [pixelCount, ...rgbBytes(color)]),
      ],
      lfx: { diy: { ...lights.lfx.diy, segments } },
    };
  },

  /** The light keeps the last style of each kind of own effects. */
  setLfxMode(context, modeType, modeId) {
    const { diy, diyGradientLfx } = context.lights.lfx;
    const step = lightOperations.setLfxMode(context, modeType, modeId);
    // Without a step there is nothing to add to. Spreading false adds nothing, so a mode of
    // another kind leaves both remembered styles alone.
    return (
      step && {
        ...step,
        lfx: {
          ...step.lfx,
          ...(modeType === 'diy' && { diy: { ...diy, modeId } }),
          ...(modeType === 'diyGradient' && { diyGradientLfx: { ...diyGradientLfx, modeId } }),
        },
      }
    );
  },

  favoriteLfx: favoriteInto(ownSlots),

  /** These lights count both each time that the power goes and each time that it comes back. */
  configResetDeviceArgs: powerResetAfter(10, 14),

  // An own effect that favIds leaves out disappears from the state. A built-in favorite that it
  // leaves out stays, and stands in front of the listed ones.
  updateFavoriteLfxList({ lights }, favIds) {
    const own = listed(lights, favIds);
    const others = lights.favLfxModeIds.filter(
      (favorite) => !isOwnEffect(favorite) && !own.includes(favorite),
    );
    return {
      command: 'updateFavoriteLfxList',
      args: favIds,
      lights: { favLfxModeIds: [...others, ...own] },
    };
  },
};

/** Of those with two outputs, each of which is set by itself. */
export const outputOperations: OwnOperations = {
  ...tarnelOperations,

  setLedColorChannelOrder: ({ device: { config }, ports }, order) => ({
    command: 'setLedColorChannelOrder',
    args: [colorChannelOrderCode(order)],
    edits: [edit(config, { extra: withOrderOfOutput(config.extra, ports, order) })],
  }),

  // Four argument bytes: mode, speed and two for the length.
  setOnOffLfx: ({ device: { config }, ports }, mode, speed, length) => ({
    command: 'setOnOffLfx',
    args: [mode, speed, ...twoBytes(length)],
    edits: [
      edit(config, {
        extra: withOnOffEffectOfOutput(config.extra, ports, { mode, speed, length }),
      }),
    ],
  }),
};
