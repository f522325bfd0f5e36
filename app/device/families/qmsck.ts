import { atMost, flag, opaqueColor, sequence, u8, u16 } from '../../base/layout';
import { type ChannelProtocol, fourChannelProtocol } from '../command/channelProtocols';
import { type EffectNumbers, forwardByte, fractionByte } from '../records/channelReport';
import { FIRST_MUSIC, overChannels, separateChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

const LONGEST_RUN = 240;

export const numbers: EffectNumbers = { solidColor: 25, firstMusic: FIRST_MUSIC };

const speed = atMost(10, u8);
const pixelCount = atMost(LONGEST_RUN, u16);

const report = {
  numbers,
  sharesSensitivity: true,
  tellsSceneLoop: true,
  trigger: sequence({
    effect: u8,
    speed,
    pixelCount,
    direction: forwardByte,
    color: opaqueColor,
    brightness: fractionByte,
  }),
  channel: sequence({
    isLightOn: flag,
    effect: u8,
    order: u8,
    brightness: fractionByte,
    speed,
    pixelCount,
    direction: forwardByte,
    color: opaqueColor,
  }),
};

const eightChannelProtocol: ChannelProtocol = { ...fourChannelProtocol, channelCount: 8 };

/** Lights of a vehicle, each on a channel of its own, which can follow its signals. */
export const qmsck: FamilyDescription = {
  ...commonFamily,
  ...separateChannels,
  ...overChannels(fourChannelProtocol, report),
  name: 'qmsck',
  models: [2, 5],
  operations: 'qmsck',
  longestRun: LONGEST_RUN,
  variants: { 5: overChannels(eightChannelProtocol, report) },
};
