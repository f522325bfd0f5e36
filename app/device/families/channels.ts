import type { ChannelProtocol } from '../command/ChannelProtocol';
import { ALL_PORTS } from '../operations/LightPlace';
import { type ChannelReportForm, channelReport } from '../records/channelReport';
import type { FamilyDescription } from './FamilyDescription';

/** What follows from the language of a controller of the first generations. */
export function overChannels(
  protocol: ChannelProtocol,
  form: Omit<ChannelReportForm, 'channelCount'>,
) {
  return {
    packets: { longData: 'blocks', channels: protocol },
    codes: protocol.commandCodes,
    colorsKeepBrightness: true,
    report: channelReport({ ...form, channelCount: protocol.channelCount }),
    // These controllers don't report how they drive their lights.
    channelTypeOf: (_, { colorChannelType }) => colorChannelType,
  } satisfies Partial<FamilyDescription>;
}

const SCENE_COUNT = 9;

/** What those have in common whose channels are lights by themselves. */
export const separateChannels = {
  whole: { ports: ALL_PORTS },
  /** Whatever is for one channel, and says which. */
  namesPort: new Set([
    'turnOnOff',
    'setLightsBrightness',
    'setSolidColor',
    'setLfxColor',
    'setLfxMode',
    'setLfxSpeed',
    'setLfxPixelCount',
    'setLfxDir',
    'setSensitivity',
    'resetLfx',
    'applyLightsConfig',
    'detectLedColorChannel',
    'setLedColorChannelOrder',
    'copyChannelSettings',
  ]),
  asksToLeave: true,
  timerActions: [
    ...Array.from({ length: SCENE_COUNT }, () => 'scene' as const),
    'allOff',
    'allOn',
    'scenesLoop',
  ],
} satisfies Partial<FamilyDescription>;
