import { hasFeature } from '../catalogue/DeviceModel';
import { rgbBytes, twoBytes } from '../operations/bytes';
import {
  favoriteInto,
  gradientBytes,
  isOwnEffect,
  listed,
  type Slots,
  tellable,
} from '../operations/favorites';
import { lightOperations } from '../operations/lights';
import { edit } from '../operations/PendingChanges';
import { colorChannelOrderCode } from '../records/ColorChannelOrder';
import { profileChannelType } from '../records/LightDriverTypeParam';
import { withOnOffEffectOfOutput, withOrderOfOutput } from '../records/outputSettings';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { sideBySide, tarnelReport } from './tarnelReport';

/** The only one that takes its firmware over the network, unless others say so. */
const NETWORK_MODEL = 78;

/** Of the user's own effects, which are listed apart from the built-in ones. */
const ownSlots: Slots = { first: 21, last: 40 };

const operations: FamilyDescription['operations'] = {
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

const motorOperations: FamilyDescription['operations'] = {
  /** A motor that is off turns again as it did before. */
  setSolidColorTemp(context, white, coldWhite) {
    const step = lightOperations.setSolidColorTemp(context, white, coldWhite);
    return step && { ...step, related: white === 0 && coldWhite === 0 ? {} : (step.related ?? {}) };
  },
};

/** Most strips, and lamps: people say what they have connected to the controller. */
export const tarnel: FamilyDescription = {
  ...commonFamily,
  name: 'tarnel',
  models: [31, 78, 91],
  operations,
  namesPort: new Set(['updateFavoriteLfxList']),
  report: tarnelReport,
  firmware: {
    promptKey: 'tarnel',
    mcuType: ({ identifier }) => (identifier === NETWORK_MODEL ? 0 : 1),
  },
  effects: 'tarnel',
  channelTypeOf: profileChannelType,
  isDriverChosen: true,
  asksToLeave: true,
  favorites: [
    { holds: 'builtIn', first: 0, last: 9 },
    { holds: 'own', isArrangedAtOnce: true, ...ownSlots },
  ],
  ownEffects: {
    mostColors: (model) => (hasFeature(model, 'customFeature') ? 14 : 7),
    wantsAll: true,
    isNumbered: true,
    wholeCount: 150,
    gradient: 'apart',
  },
  variants: {
    144: {
      hasMotor: true,
      operations: { ...operations, ...motorOperations },
      effects: 'tarnelMotor',
    },
    149: {
      namesPort: new Set(['updateFavoriteLfxList', 'setLedColorChannelOrder', 'setOnOffLfx']),
      operations: { ...operations, ...outputOperations },
      outputs: [1, 2],
    },
  },
};
