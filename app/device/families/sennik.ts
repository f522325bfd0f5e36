import { sennikProtocol } from '../command/channelProtocols';
import type { ChannelBlock } from '../records/channelReport';
import { overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { FIRST_MUSIC, FIRST_WHITE, sennikEffects } from './sennikEffects';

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
  firstWhite: FIRST_WHITE,
  firstMusic: FIRST_MUSIC,
};

export const sennik: FamilyDescription = {
  ...commonFamily,
  ...overChannels(sennikProtocol, block),
  name: 'sennik',
  models: [4],
  effects: () => sennikEffects,
  favorites: [{ holds: 'builtIn', canLoop: true, first: 0, last: 8 }],
};
