/*
 * Builds the family's operations from the shared channel operations, and replaces two of them with
 * versions that still hand the work to the shared ones.
 */
import { level } from '../operations/bytes';
import type { EffectNumbers } from '../records/effectNumbers';
import { channelOperations, runningState, UNSET_WHITE } from './channelOperations';
import type { OwnOperations } from './FamilyDescription';

export const FIRST_WHITE = 143;
export const FIRST_MUSIC = 201;

export const numbers: EffectNumbers = {
  firstWhite: FIRST_WHITE,
  solidColor: 190,
  white: 191,
  firstMusic: FIRST_MUSIC,
};

const common = channelOperations({
  numbers,
  stateBytes: (lfx, effect) => [...runningState(lfx, effect), level(lfx.whiteLightBrightness), 0],
});

export const sennikOperations: OwnOperations = {
  ...common,
  setLfxMode(context, modeType, modeId) {
    const step = common.setLfxMode(context, modeType, modeId);
    const { lfx } = context.lights;
    // Solid white at brightness 0 would show nothing, so in that case the whole state is sent with
    // UNSET_WHITE instead.
    if (modeType !== 'solidColorW' || lfx.whiteLightBrightness > 0) return step;
    // The new mode from step.lfx is laid over the old state first; otherwise the reset would send
    // the mode that was just left.
    const white = { ...lfx, ...step.lfx, whiteLightBrightness: UNSET_WHITE };
    return { ...step, ...common.resetLfx(context, white) };
  },
  // The light goes through a list until it is told what to play.
  setLfxLoopMode: (context, mode) => {
    const { modeType, modeId } = context.lights.lfx;
    return mode === 'single'
      ? common.setLfxMode(context, modeType, modeId)
      : common.setLfxLoopMode(context, mode);
  },
};
