import { sennikProtocol } from '../command/channelProtocols';
import { level } from '../operations/bytes';
import type { ChannelBlock } from '../records/channelReport';
import { channelOperations, runningState } from './channelOperations';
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

const { setSolidColorTemp: _, ...codesOfWallLight } = sennikProtocol.commandCodes;

export const sennik: FamilyDescription = {
  ...commonFamily,
  ...overChannels(sennikProtocol, block),
  name: 'sennik',
  operations: channelOperations({
    block,
    stateBytes: (lfx, effect) => [...runningState(lfx, effect), level(lfx.whiteLightBrightness), 0],
  }),
  models: [4],
  effects: () => sennikEffects,
  variants: {
    24: { picture: 'lightBar' },
    // What sets the white elsewhere tells this one how many strips and adapters it has.
    25: { codes: codesOfWallLight, picture: 'wallLight' },
  },
  favorites: [{ holds: 'builtIn', canLoop: true, first: 0, last: 8 }],
};
