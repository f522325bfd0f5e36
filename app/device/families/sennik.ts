/*
 * Describes one family of one-channel lights as data. The protocol holds command codes and packet
 * markers, the report gives the layout of a channel's state, and overChannels turns the two into
 * parts of a family description. The family spreads the common family first, then these parts,
 * then its own values, so what stands later overrides what stands earlier. Some variants build the
 * parts anew from the same protocol with a slightly changed report, others replace single values.
 */
import { counted, flag, fractionByte, opaqueColor, sequence, u8 } from '../../base/layout';
import type { ChannelProtocol } from '../command/ChannelProtocol';
import { loopByte, soundByte } from '../records/channelReport';
import { overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { numbers, sennikOperations } from './sennikOperations';

const protocol: ChannelProtocol = {
  channelCount: 1,
  packetMarker: 0xa0,
  commandCodes: {
    verify: 96,
    rename: 97,
    turnOnOff: 98,
    setLfxMode: 99,
    setLedColorChannelOrder: 100,
    detectLedColorChannel: 101,
    setBrightness: 102,
    setLfxSpeed: 103,
    setLfxPixelCount: 104,
    setSolidColor: 105,
    setLfxLoopMode: 106,
    setSensitivity: 107,
    setSoundSource: 108,
    sendSpectrum: 109,
    saveTimingTask: 110,
    removeTimingTask: 111,
    getCompositionData: 112,
    saveFavoriteEffectList: 113,
    resetLfx: 117,
    setSolidColorTemp: 118,
  },
  proofMarker: [96, 14],
  randomCount: 2,
  reportPackets: { marker: 'SC' },
};

/**
 * The fields are read in this order, so one that is moved or left out shifts those behind it.
 */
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

/**
 * Used twice in variant 11, among the numbers of its report and as its autoEffect; the two have to
 * agree.
 */
const AUTO_EFFECT = 240;

/**
 * Variant 25 gives the code 118 to configWallLight. With setSolidColorTemp left in, two commands
 * would share that code.
 */
const { setSolidColorTemp: _, ...codesOfWallLight } = protocol.commandCodes;

/** Strips, light bars and wall lights of the first generations. */
export const sennik: FamilyDescription = {
  ...commonFamily,
  ...overChannels(protocol, report),
  name: 'sennik',
  operations: sennikOperations,
  models: [4],
  asksToLeave: true,
  variants: {
    11: {
      ...overChannels(protocol, { ...report, numbers: { ...numbers, auto: AUTO_EFFECT } }),
      autoEffect: AUTO_EFFECT,
    },
    23: overChannels(protocol, { ...report, white: 2 }),
    24: { picture: 'lightBar' },
    // The command that sets the white elsewhere tells this model how many strips and adapters it has.
    25: {
      ...overChannels(protocol, { ...report, extraCount: 2 }),
      codes: { ...codesOfWallLight, configWallLight: 118 },
      picture: 'wallLight',
    },
    26: { runLengths: [12, 24] },
  },
  favorites: [{ holds: 'builtIn', mayBeEmpty: true, first: 0, last: 8 }],
};
