import { counted, flag, opaqueColor, sequence, u8 } from '../../base/layout';
import { type ChannelProtocol, pirrelProtocol } from '../command/channelProtocols';
import { level, rgbBytes } from '../operations/bytes';
import { type EffectNumbers, fractionByte, loopByte, orderByte } from '../records/channelReport';
import { channelOperations } from './channelOperations';
import { overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { FIRST_MUSIC, pirrelEffects } from './pirrelEffects';

const numbers: EffectNumbers = { solidColor: 99, own: 100, firstMusic: FIRST_MUSIC, white: 204 };

const report = {
  numbers,
  channel: sequence({
    isLightOn: flag,
    brightness: fractionByte,
    speed: u8,
    order: orderByte,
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
const later = overChannels(laterProtocol, { ...report, sound: 3, white: 2 });

const common = channelOperations({
  numbers,
  stateBytes: (lfx, effect) => [
    effect,
    lfx.diy.modeId,
    lfx.speed,
    level(lfx.brightness),
    ...rgbBytes(lfx.solidColor),
    level(lfx.whiteLightBrightness),
    0,
  ],
});

export const pirrel: FamilyDescription = {
  ...commonFamily,
  ...overChannels(pirrelProtocol, report),
  name: 'pirrel',
  operations: {
    ...common,
    setLfxMode: (context, modeType, modeId) => {
      const step = common.setLfxMode(context, modeType, modeId);
      return modeType === 'diy' ? { ...step, command: 'playOwnEffect', args: [modeId] } : step;
    },
    saveDiyLfx: (_, diy) => ({
      command: 'saveDiyLfx',
      args: [diy.modeId, ...diy.segments.flatMap(({ color }) => rgbBytes(color))],
      lfx: { modeType: 'diy', modeId: diy.modeId, diy },
      lights: { lfxLoopMode: 'single' },
    }),
  },
  models: [3],
  effects: () => pirrelEffects,
  variants: { 9: later, 10: later },
};
