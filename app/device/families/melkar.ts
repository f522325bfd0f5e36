import { melkarProtocol } from '../command/channelProtocols';
import { ALL_PORTS } from '../operations/CommandTarget';
import type { ChannelBlock } from '../records/channelReport';
import { channelEffects, FIRST_MUSIC } from './channelEffects';
import { channelOperations, runningState } from './channelOperations';
import { channelCommands, overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

const block: ChannelBlock = {
  length: 11,
  power: 0,
  effect: 1,
  order: 2,
  brightness: 3,
  speed: 4,
  color: 7,
  solidColor: 25,
  firstMusic: FIRST_MUSIC,
};

export const melkar: FamilyDescription = {
  ...commonFamily,
  ...overChannels(melkarProtocol, block),
  name: 'melkar',
  models: [1],
  operations: channelOperations({
    block,
    stateBytes: (lfx, effect) => runningState(lfx, effect),
  }),
  namesPort: channelCommands,
  // 0 and 1 are the channels, 2 means both.
  portByte: (ports) => Math.min(ports - 1, 2),
  effects: () => channelEffects,
  whole: { ports: ALL_PORTS },
};
