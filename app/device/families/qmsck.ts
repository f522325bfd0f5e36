import { atMost, flag, opaqueColor, sequence, u8, u16 } from '../../base/layout';
import { type ChannelProtocol, fourChannelProtocol } from '../command/channelProtocols';
import { twoBytes } from '../operations/bytes';
import {
  type EffectNumbers,
  effectNumber,
  forwardByte,
  fractionByte,
} from '../records/channelReport';
import type { Lfx } from '../records/Lfx';
import { channelOperations, runningState } from './channelOperations';
import { FIRST_MUSIC, overChannels, separateChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

const LONGEST_RUN = 240;

const numbers: EffectNumbers = { solidColor: 25, firstMusic: FIRST_MUSIC };

const report = {
  numbers,
  sharesSensitivity: true,
  tellsSceneLoop: true,
  trigger: sequence({
    effect: u8,
    speed: atMost(10, u8),
    pixelCount: atMost(LONGEST_RUN, u16),
    direction: forwardByte,
    color: opaqueColor,
    brightness: fractionByte,
  }),
  channel: sequence({
    isLightOn: flag,
    effect: u8,
    order: u8,
    brightness: fractionByte,
    speed: u8,
    pixelCount: u16,
    direction: forwardByte,
    color: opaqueColor,
  }),
};

const eightChannelProtocol: ChannelProtocol = { ...fourChannelProtocol, channelCount: 8 };

/** Takes the place of a trigger's number while its light is only tried out. */
const PREVIEW = 255;

const stateBytes = (lfx: Lfx, effect = effectNumber(lfx, numbers)) =>
  runningState(lfx, effect, twoBytes(lfx.pixelCount));

/** Lights of a vehicle, each on a channel of its own, which can follow its signals. */
export const qmsck: FamilyDescription = {
  ...commonFamily,
  ...separateChannels,
  ...overChannels(fourChannelProtocol, report),
  name: 'qmsck',
  models: [2, 5],
  operations: {
    ...channelOperations({ numbers, hasLongRuns: true, stateBytes }),
    previewTriggerEffect: ({ lights }) => ({
      command: 'previewTrigger',
      args: [PREVIEW, ...stateBytes(lights.lfx)],
    }),
    storeTriggerEffect: ({ lights, trigger = 0 }) => ({
      command: 'saveTrigger',
      args: [trigger, ...stateBytes(lights.lfx)],
    }),
  },
  longestRun: LONGEST_RUN,
  variants: { 5: overChannels(eightChannelProtocol, report) },
};
