import { flag, opaqueColor, sequence, u8 } from '../../base/layout';
import { melkarProtocol } from '../command/channelProtocols';
import { type EffectNumbers, forwardByte, fractionByte } from '../records/channelReport';
import { FIRST_MUSIC, overChannels, separateChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

export const numbers: EffectNumbers = { solidColor: 25, firstMusic: FIRST_MUSIC };

const report = {
  numbers,
  tellsSceneLoop: true,
  channel: sequence({
    isLightOn: flag,
    effect: u8,
    order: u8,
    brightness: fractionByte,
    speed: u8,
    pixelCount: u8,
    direction: forwardByte,
    color: opaqueColor,
    sensitivity: u8,
  }),
};

/** Two lights on one controller, each of which shows something of its own. */
export const melkar: FamilyDescription = {
  ...commonFamily,
  ...separateChannels,
  ...overChannels(melkarProtocol, report),
  name: 'melkar',
  models: [1],
  operations: 'melkar',
  // 0 and 1 are the channels, 2 means both.
  portByte: (ports) => Math.min(ports - 1, 2),
};
