import { type ChannelProtocol, fourChannelProtocol } from '../command/channelProtocols';
import { twoBytes } from '../operations/bytes';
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
  color: 8,
  solidColor: 25,
  firstMusic: FIRST_MUSIC,
};

const eightChannelProtocol: ChannelProtocol = { ...fourChannelProtocol, channelCount: 8 };

export const qmsck: FamilyDescription = {
  ...commonFamily,
  ...overChannels(fourChannelProtocol, block),
  name: 'qmsck',
  models: [2, 5],
  operations: channelOperations({
    block,
    hasLongRuns: true,
    stateBytes: (lfx, effect) => runningState(lfx, effect, twoBytes(lfx.pixelCount)),
  }),
  namesPort: channelCommands,
  effects: () => channelEffects,
  whole: { ports: ALL_PORTS },
  variants: { 5: overChannels(eightChannelProtocol, block) },
};
