import { counted, flag, opaqueColor, sequence, u8 } from '../../base/layout';
import { sennikProtocol } from '../command/channelProtocols';
import { type EffectNumbers, fractionByte, loopByte, soundByte } from '../records/channelReport';
import { overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';

export const FIRST_WHITE = 143;
export const FIRST_MUSIC = 201;

export const numbers: EffectNumbers = {
  firstWhite: FIRST_WHITE,
  solidColor: 190,
  white: 191,
  firstMusic: FIRST_MUSIC,
};

const report = {
  numbers,
  channel: sequence({
    isLightOn: flag,
    loop: loopByte,
    effect: u8,
    order: u8,
    brightness: fractionByte,
    speed: u8,
    pixelCount: u8,
    color: opaqueColor,
    sound: soundByte,
    sensitivity: u8,
    favorites: counted(u8),
  }),
};

const AUTO_EFFECT = 240;

const { setSolidColorTemp: _, ...codesOfWallLight } = sennikProtocol.commandCodes;

/** Strips, light bars and wall lights of the first generations. */
export const sennik: FamilyDescription = {
  ...commonFamily,
  ...overChannels(sennikProtocol, report),
  name: 'sennik',
  operations: 'sennik',
  models: [4],
  asksToLeave: true,
  effects: 'sennik',
  variants: {
    11: {
      ...overChannels(sennikProtocol, { ...report, numbers: { ...numbers, auto: AUTO_EFFECT } }),
      autoEffect: AUTO_EFFECT,
    },
    23: overChannels(sennikProtocol, { ...report, white: 2 }),
    24: { picture: 'lightBar' },
    // What sets the white elsewhere tells this one how many strips and adapters it has.
    25: {
      ...overChannels(sennikProtocol, { ...report, extraCount: 2 }),
      codes: { ...codesOfWallLight, configWallLight: 118 },
      picture: 'wallLight',
    },
    26: { runLengths: [12, 24] },
  },
  favorites: [{ holds: 'builtIn', mayBeEmpty: true, first: 0, last: 8 }],
};
