/*
 * Describes a controller with two channels by its command codes, the layout of its reports and its
 * operations. The description is spread together in order, so a later part wins: separateChannels
 * over commonFamily, overChannels over both, and the fields written out last over all of them.
 * portByte turns the bits of the ports into the number sent: 1 becomes 0, 2 becomes 1, and 3,
 * which is both, becomes 2.
 */
import { flag, fractionByte, opaqueColor, sequence, u8 } from '../../base/layout';
import type { ChannelProtocol } from '../command/ChannelProtocol';
import { forwardByte } from '../records/channelReport';
import { overChannels, separateChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { melkarOperations, numbers } from './melkarOperations';

const protocol: ChannelProtocol = {
  channelCount: 2,
  packetMarker: 0xaa,
  commandCodes: {
    verify: 32,
    rename: 33,
    turnOnOff: 34,
    setLfxMode: 35,
    setLedColorChannelOrder: 36,
    setBrightness: 37,
    setLfxSpeed: 38,
    setLfxPixelCount: 39,
    setSolidColor: 41,
    setLfxDir: 42,
    setSensitivity: 43,
    storeScene: 44,
    recallScene: 46,
    getCompositionData: 47,
    loopScenes: 48,
    copyChannel: 49,
    detectLedColorChannel: 50,
    saveTimingTask: 51,
    removeTimingTask: 52,
    resetLfx: 53,
  },
  proofMarker: [32, 32],
  randomCount: 3,
  reportPackets: { marker: 'SC' },
};

/**
 * The order of these keys is the order in the report; moving one shifts all that follow.
 */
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
  ...overChannels(protocol, report),
  name: 'melkar',
  models: [1],
  operations: melkarOperations,
  // 0 and 1 are the channels, 2 means both.
  portByte: (ports) => Math.min(ports - 1, 2),
};
