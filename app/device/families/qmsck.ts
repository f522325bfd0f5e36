import { flag, opaqueColor, sequence, u8, u16 } from '../../base/layout';
import { type ChannelProtocol, fourChannelProtocol } from '../command/channelProtocols';
import { twoBytes } from '../operations/bytes';
import { ALL_PORTS } from '../operations/CommandTarget';
import { type EffectNumbers, forwardByte, fractionByte, orderByte } from '../records/channelReport';
import { channelEffects, FIRST_MUSIC } from './channelEffects';
import { channelOperations, runningState } from './channelOperations';
import { channelCommands, overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

const numbers: EffectNumbers = { solidColor: 25, firstMusic: FIRST_MUSIC };

const report = {
  numbers,
  sharesSensitivity: true,
  channel: sequence({
    isLightOn: flag,
    effect: u8,
    order: orderByte,
    brightness: fractionByte,
    speed: u8,
    pixelCount: u16,
    direction: forwardByte,
    color: opaqueColor,
  }),
};

const eightChannelProtocol: ChannelProtocol = { ...fourChannelProtocol, channelCount: 8 };

export const qmsck: FamilyDescription = {
  ...commonFamily,
  ...overChannels(fourChannelProtocol, report),
  name: 'qmsck',
  models: [2, 5],
  operations: channelOperations({
    numbers,
    hasLongRuns: true,
    stateBytes: (lfx, effect) => runningState(lfx, effect, twoBytes(lfx.pixelCount)),
  }),
  namesPort: channelCommands,
  effects: () => channelEffects,
  whole: { ports: ALL_PORTS },
  variants: { 5: overChannels(eightChannelProtocol, report) },
};
