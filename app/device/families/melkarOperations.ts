import { copyStep } from '../operations/severalChannels';
import { portBits } from '../protocol';
import { channelOperations, runningState } from './channelOperations';
import type { OwnOperations } from './FamilyDescription';
import { numbers } from './melkar';

export const melkarOperations: OwnOperations = {
  ...channelOperations({ numbers, stateBytes: (lfx, effect) => runningState(lfx, effect) }),
  copyChannelSettings: (context, to) => copyStep(context, to, portBits.indexOf(to)),
};
