import { type ChannelProtocol, pirrelProtocol } from '../command/channelProtocols';
import { level, rgbBytes } from '../operations/bytes';
import type { ChannelBlock } from '../records/channelReport';
import { channelOperations } from './channelOperations';
import { overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { FIRST_MUSIC, pirrelEffects } from './pirrelEffects';

const block: ChannelBlock = {
  length: 12,
  power: 0,
  brightness: 1,
  speed: 2,
  order: 3,
  effect: 4,
  color: 6,
  solidColor: 99,
  white: 204,
  firstMusic: FIRST_MUSIC,
};

const laterProtocol: ChannelProtocol = { ...pirrelProtocol, reportPackets: { highestNumber: 5 } };
const later = overChannels(laterProtocol, block);

export const pirrel: FamilyDescription = {
  ...commonFamily,
  ...overChannels(pirrelProtocol, block),
  name: 'pirrel',
  operations: channelOperations({
    block,
    stateBytes: (lfx, effect) => [
      effect,
      lfx.diy.modeId,
      lfx.speed,
      level(lfx.brightness),
      ...rgbBytes(lfx.solidColor),
      level(lfx.whiteLightBrightness),
      0,
    ],
  }),
  models: [3],
  effects: () => pirrelEffects,
  variants: { 9: later, 10: later },
};
