import { counted, flag, opaqueColor, sequence, u8 } from '../../base/layout';
import { type ChannelProtocol, pirrelProtocol } from '../command/channelProtocols';
import { level, rgbBytes } from '../operations/bytes';
import { type EffectNumbers, fractionByte, loopByte, wholeColors } from '../records/channelReport';
import { defaultLightDriver, findLightDriverTypeParam } from '../records/LightDriverTypeParam';
import { channelOperations } from './channelOperations';
import { overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

export const FIRST_MUSIC = 101;
const numbers: EffectNumbers = { solidColor: 99, own: 100, firstMusic: FIRST_MUSIC, white: 204 };

/** The number of its way to drive its light: all in one color at a time. */
const DIMMED_COLORS = 5;

/** How bright its white is until somebody has set it. */
const FIRST_WHITE = 0.5;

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

/** Lamps that play effects in a few colors. */
export const pirrel: FamilyDescription = {
  ...commonFamily,
  ...overChannels(pirrelProtocol, report),
  name: 'pirrel',
  operations: {
    ...common,
    setLfxMode: (context, modeType, modeId) => {
      const step = common.setLfxMode(context, modeType, modeId);
      if (modeType === 'diy') return { ...step, command: 'playOwnEffect', args: [modeId] };
      if (modeType !== 'solidColorW') return step;
      // It shows its white as soon as it is told how bright. Nobody switches to a white to sit in the dark.
      const whiteLightBrightness = context.lights.lfx.whiteLightBrightness || FIRST_WHITE;
      return {
        ...step,
        command: 'setSolidColorTemp',
        args: [level(whiteLightBrightness), 0],
        lfx: { ...step.lfx, whiteLightBrightness },
      };
    },
    saveDiyLfx(_, { modeId, segments }) {
      const colors = segments.map(({ color }) => color);
      return {
        command: 'saveDiyLfx',
        args: [modeId, ...colors.flatMap(rgbBytes)],
        lfx: { modeType: 'diy', modeId, diy: { modeId, segments: wholeColors(colors) } },
        lights: { lfxLoopMode: 'single' },
      };
    },
  },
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
