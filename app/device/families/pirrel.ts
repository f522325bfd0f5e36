import { counted, flag, opaqueColor, sequence, u8 } from '../../base/layout';
import { type ChannelProtocol, pirrelProtocol } from '../command/channelProtocols';
import { type EffectNumbers, fractionByte, loopByte } from '../records/channelReport';
import { defaultLightDriver, findLightDriverTypeParam } from '../records/LightDriverTypeParam';
import { overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

export const FIRST_MUSIC = 101;
export const numbers: EffectNumbers = {
  solidColor: 99,
  own: 100,
  firstMusic: FIRST_MUSIC,
  white: 204,
};

/** The number of its way to drive its light: all in one color at a time. */
const DIMMED_COLORS = 5;

const report = {
  numbers,
  driver: findLightDriverTypeParam(DIMMED_COLORS, defaultLightDriver),
  channel: sequence({
    isLightOn: flag,
    brightness: fractionByte,
    speed: u8,
    order: u8,
    effect: u8,
    loop: loopByte,
    color: opaqueColor,
    sensitivity: u8,
    style: u8,
    ownColors: counted(opaqueColor),
  }),
};

const laterProtocol: ChannelProtocol = { ...pirrelProtocol, reportPackets: { highestNumber: 5 } };
/** They end with their sound source, their white and one byte more. */
const later = {
  ...overChannels(laterProtocol, { ...report, sound: 3, white: 2 }),
  hearsByItself: false,
};

/** Lamps that play effects in a few colors. */
export const pirrel: FamilyDescription = {
  ...commonFamily,
  ...overChannels(pirrelProtocol, report),
  name: 'pirrel',
  operations: 'pirrel',
  models: [3],
  asksToLeave: true,
  hearsByItself: true,
  effects: 'pirrel',
  ownEffects: {
    mostColors: () => 7,
    leastColors: (style) => (style % 2 === 1 ? 2 : 1),
    wantsAll: false,
    isNumbered: true,
    wholeCount: 1,
    gradient: 'apart',
  },
  variants: { 9: later, 10: later },
};
