import { given, rgbBytes, twoBytes } from '../operations/bytes';
import {
  favoriteInto,
  gradientBytes,
  isOwnEffect,
  listed,
  type Slots,
} from '../operations/favorites';
import { edit } from '../operations/PendingChanges';
import { colorChannelOrderCode } from '../records/ColorChannelOrder';
import { profileChannelType } from '../records/LightDriverTypeParam';
import { withOnOffEffectOfOutput, withOrderOfOutput } from '../records/outputSettings';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { tarnelEffects } from './tarnelEffects';
import { tarnelReport } from './tarnelReport';

/** Of the user's own effects, which are listed apart from the built-in ones. */
const ownSlots: Slots = { first: 21, last: 40 };

const operations: FamilyDescription['operations'] = {
  setLfxGradient: ({ lights }, stops, gradientId) => ({
    command: 'setLfxGradient',
    args: gradientBytes(stops, gradientId),
    lfx: { diyGradientLfx: { ...lights.lfx.diyGradientLfx, gradientColors: [...stops] } },
  }),

  saveDiyLfx: ({ lights }, { modeId, segments }) => ({
    command: 'saveDiyLfx',
    args: [
      modeId,
      ...segments.flatMap(({ pixelCount, color }) => [...given(pixelCount), ...rgbBytes(color)]),
    ],
    lfx: { diy: { ...lights.lfx.diy, segments: [...segments] } },
  }),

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
const outputOperations: FamilyDescription['operations'] = {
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

export const tarnel: FamilyDescription = {
  ...commonFamily,
  name: 'tarnel',
  models: [31, 78, 91],
  operations,
  namesPort: new Set(['updateFavoriteLfxList']),
  report: tarnelReport,
  effects: tarnelEffects,
  channelTypeOf: profileChannelType,
  isDriverChosen: true,
  favorites: [
    { holds: 'builtIn', canLoop: true, first: 0, last: 9 },
    { holds: 'own', canLoop: false, ...ownSlots },
  ],
  variants: {
    144: { hasMotor: true },
    149: {
      namesPort: new Set(['updateFavoriteLfxList', 'setLedColorChannelOrder', 'setOnOffLfx']),
      operations: { ...operations, ...outputOperations },
      outputs: [1, 2],
    },
  },
};
