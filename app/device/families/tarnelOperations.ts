import { rgbBytes, twoBytes } from '../operations/bytes';
import {
  favoriteInto,
  gradientBytes,
  isOwnEffect,
  listed,
  tellable,
} from '../operations/favorites';
import { lightOperations } from '../operations/lights';
import type { Step } from '../operations/Operation';
import { edit } from '../operations/PendingChanges';
import type { Slots } from '../operations/slots';
import { colorChannelOrderCode } from '../records/ColorChannelOrder';
import type { Lfx } from '../records/Lfx';
import { withOnOffEffectOfOutput, withOrderOfOutput } from '../records/outputSettings';
import type { OwnOperations } from './FamilyDescription';
import { sideBySide } from './tarnelReport';

/** Of the user's own effects, which are listed apart from the built-in ones. */
export const ownSlots: Slots = { first: 21, last: 40 };

/** One command of the light, and what it probably changes along with it. */
const along = <Result>(step: Step<Result> | undefined, related: Partial<Lfx>) =>
  step && { ...step, related };

export const tarnelOperations: OwnOperations = {
  // What is picked for the whole light is what its next effect begins with, and the other way round.
  setSolidColor: (context, color, value) =>
    along(lightOperations.setSolidColor(context, color, value), { color }),
  setSolidColorTemp: (context, whiteBri, coldWhiteBri) =>
    along(lightOperations.setSolidColorTemp(context, whiteBri, coldWhiteBri), {
      whiteBri,
      coldWhiteBri,
    }),
  setLfxColor: (context, color, ...others) =>
    along(lightOperations.setLfxColor(context, color, ...others), { solidColor: color }),
  setLfxColorTemp: (context, solidWhiteBri, solidColdWhiteBri) =>
    along(lightOperations.setLfxColorTemp(context, solidWhiteBri, solidColdWhiteBri), {
      solidWhiteBri,
      solidColdWhiteBri,
    }),

  setLfxGradient: ({ lights }, stops, gradientId) => ({
    command: 'setLfxGradient',
    args: gradientBytes(stops, gradientId),
    lfx: { diyGradientLfx: { ...lights.lfx.diyGradientLfx, gradientColors: [...stops] } },
  }),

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

  /** It keeps the last style of each kind of own effects. */
  setLfxMode(context, modeType, modeId) {
    const { diy, diyGradientLfx } = context.lights.lfx;
    const step = lightOperations.setLfxMode(context, modeType, modeId);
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

export const motorOperations: OwnOperations = {
  ...tarnelOperations,

  /** A motor that is off turns again as it did before. */
  setSolidColorTemp: (context, white, coldWhite) =>
    white === 0 && coldWhite === 0
      ? lightOperations.setSolidColorTemp(context, white, coldWhite)
      : tarnelOperations.setSolidColorTemp?.(context, white, coldWhite),
};
