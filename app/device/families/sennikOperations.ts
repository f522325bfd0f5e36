import { level } from '../operations/bytes';
import { channelOperations, runningState } from './channelOperations';
import type { OwnOperations } from './FamilyDescription';
import { numbers } from './sennik';

const common = channelOperations({
  numbers,
  stateBytes: (lfx, effect) => [...runningState(lfx, effect), level(lfx.whiteLightBrightness), 0],
});

export const sennikOperations: OwnOperations = {
  ...common,
  // It goes through a list until it is told what to play.
  setLfxLoopMode: (context, mode) => {
    const { modeType, modeId } = context.lights.lfx;
    return mode === 'single'
      ? common.setLfxMode(context, modeType, modeId)
      : common.setLfxLoopMode(context, mode);
  },
};
