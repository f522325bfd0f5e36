import { sennikProtocol } from '../command/channelProtocols';
import type { ChannelBlock } from '../records/channelReport';
import { overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

const block: ChannelBlock = {
  length: 13,
  power: 0,
  effect: 2,
  order: 3,
  brightness: 4,
  speed: 5,
  color: 7,
  solidColor: 190,
  white: 191,
  firstRhythm: 201,
};

export const sennik: FamilyDescription = {
  ...commonFamily,
  ...overChannels(sennikProtocol, block),
  name: 'sennik',
  models: [4],
};
