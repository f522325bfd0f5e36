/*
 * Builds the commands of these lights on top of the shared channel operations. `common` makes the
 * usual step, and `pirrelOperations` replaces the command in it where the user's own effects or
 * plain white need another one. Its overrides must stand behind the spread to win.
 */
import { level, rgbBytes } from '../operations/bytes';
import { wholeColors } from '../records/channelReport';
import type { EffectNumbers } from '../records/effectNumbers';
import { channelOperations, UNSET_WHITE } from './channelOperations';
import type { OwnOperations } from './FamilyDescription';

export const FIRST_MUSIC = 101;
export const numbers: EffectNumbers = {
  solidColor: 99,
  own: 100,
  firstMusic: FIRST_MUSIC,
  white: 204,
};

const common = channelOperations({
  numbers,
  // The position of a byte is its meaning, and the own style goes along whichever effect runs.
  stateBytes: (lfx, effect) => [
    effect,
    lfx.diy.modeId,
    lfx.speed,
    level(lfx.brightness),
    ...rgbBytes(lfx.solidColor),
    level(lfx.whiteLightBrightness),
    0,
  ],
});

export const pirrelOperations: OwnOperations = {
  ...common,
  setLfxMode: (context, modeType, modeId) => {
    const step = common.setLfxMode(context, modeType, modeId);
    if (modeType === 'diy') {
      // The light goes on with the user's own colors. The number says in which style.
      const diy = { ...context.lights.lfx.diy, modeId };
      return { ...step, command: 'playOwnEffect', args: [modeId], lfx: { ...step.lfx, diy } };
    }
    // Only white goes on from here. Because of `||`, a stored brightness of 0 falls back to
    // `UNSET_WHITE` as well.
    if (modeType !== 'solidColorW') return step;
    // The light shows its white as soon as it is told how bright that is to be.
    const whiteLightBrightness = context.lights.lfx.whiteLightBrightness || UNSET_WHITE;
    return {
      ...step,
      command: 'setSolidColorTemp',
      args: [level(whiteLightBrightness), 0],
      lfx: { ...step.lfx, whiteLightBrightness },
    };
  },
  saveDiyLfx(_, { modeId, segments }) {
    // Only the colors of the segments are sent and kept: two segments give `modeId` and then the
    // bytes of two colors.
    const colors = segments.map(({ color }) => color);
    return {
      command: 'saveDiyLfx',
      args: [modeId, ...colors.flatMap(rgbBytes)],
      lfx: { modeType: 'diy', modeId, diy: { modeId, segments: wholeColors(colors) } },
      lights: { lfxLoopMode: 'single' },
    };
  },
};
