import type { ChannelProtocol } from '../command/channelProtocols';
import { type ChannelReportForm, channelReport } from '../records/channelReport';
import type { FamilyDescription, TimerAction } from './FamilyDescription';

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
  } satisfies Partial<FamilyDescription>;
}

const SCENE_COUNT = 9;

/** Of those with several channels, whose scenes come first. */
export const channelTimerActions: readonly TimerAction[] = [
  ...Array.from({ length: SCENE_COUNT }, () => 'scene' as const),
  'allOff',
  'allOn',
  'scenesLoop',
];

/** Whatever is for one channel, and says which, where there are several. */
export const channelCommands = new Set([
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
] as const);
