import { musicOperations } from '../operations/music';
import { copyStep } from '../operations/severalChannels';
import { portBits } from '../protocol';
import { channelOperations, runningState } from './channelOperations';
import type { OwnOperations } from './FamilyDescription';
import { numbers } from './melkar';

export const melkarOperations: OwnOperations = {
  ...channelOperations({ numbers, stateBytes: (lfx, effect) => runningState(lfx, effect) }),
  /** Elsewhere, one stands for all channels. */
  setSensitivity(context, sensitivity) {
    const step = musicOperations.setSensitivity(context, sensitivity);
    return step && { ...step, everyPort: false };
  },
  copyChannelSettings: (context, to) => copyStep(context, to, portBits.indexOf(to)),
};
