/*
 * Describes lamps with a single channel: their commands, the layout of their reports and what
 * differs between models. The base uses protocol and report as they stand, while variants 9 and 10
 * take later, which is built from the same two. familyOf lays a variant over the finished
 * description, so a field given there wins, such as hearsByItself, which is true in the base and
 * false in later.
 */
import { counted, flag, fractionByte, opaqueColor, sequence, u8 } from '../../base/layout';
import type { ChannelProtocol } from '../command/ChannelProtocol';
import { loopByte } from '../records/channelReport';
import { defaultLightDriver, findLightDriverTypeParam } from '../records/LightDriverTypeParam';
import { overChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { numbers, pirrelOperations } from './pirrelOperations';

const protocol: ChannelProtocol = {
  channelCount: 1,
  packetMarker: undefined,
  commandCodes: {
    verify: 2,
    turnOnOff: 15,
    rename: 16,
    setLedColorChannelOrder: 17,
    setBrightness: 18,
    setSolidColor: 19,
    setLfxSpeed: 20,
    setLfxMode: 21,
    setLfxLoopMode: 22,
    setSensitivity: 23,
    sendSpectrum: 24,
    setSoundSource: 25,
    saveDiyLfx: 26,
    saveTimingTask: 27,
    removeTimingTask: 28,
    getCompositionData: 29,
    playOwnEffect: 30,
    detectLedColorChannel: 31,
    setSolidColorTemp: 33,
    resetLfx: 34,
    setLfxPixelCount: 39,
  },
  unmeasured: 'resetLfx',
  colorList: 'saveDiyLfx',
  proofMarker: [1, 2, 3, 4, 5],
  randomCount: 3,
  reportPackets: { highestNumber: 4 },
};

/** The number of its way to drive its light: all in one color at a time. */
const DIMMED_COLORS = 5;

/**
 * No field of a channel tells how the light is driven, so the driver is fixed here for every
 * report.
 */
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

/**
 * Made as a copy, since the base still needs its own protocol with 4 as the highest number.
 */
const laterProtocol: ChannelProtocol = { ...protocol, reportPackets: { highestNumber: 5 } };
/** Their reports end with the sound source, the white and one byte more. */
const later = {
  ...overChannels(laterProtocol, { ...report, sound: 3, white: 2 }),
  hearsByItself: false,
};

/** Lamps that play effects in a few colors. */
export const pirrel: FamilyDescription = {
  ...commonFamily,
  ...overChannels(protocol, report),
  name: 'pirrel',
  operations: pirrelOperations,
  models: [3],
  asksToLeave: true,
  hearsByItself: true,
  ownEffects: {
    mostColors: () => 7,
    // An odd style needs two colors and an even one a single color: style 3 gives 2, style 4 gives
    // 1.
    leastColors: (style) => (style % 2 === 1 ? 2 : 1),
    wantsAll: false,
    isNumbered: true,
    wholeCount: 1,
    gradient: 'apart',
  },
  variants: {
    9: { ...later, needsReminder: true },
    10: { ...later, needsReminder: true },
    // What follows these shows what it keeps.
    14: { needsReminder: false },
    15: { needsReminder: false },
  },
};
