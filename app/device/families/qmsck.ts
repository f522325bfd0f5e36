/*
 * Puts a family together from a table of command codes and a byte layout for its reports.
 * `overChannels` joins the two, once for four channels and once more for the variant with eight,
 * which uses the same layout. The spreads in `qmsck` go from general to special, so a later one
 * replaces what an earlier one has set.
 */
import { atFullValue } from '../../base/color';
import {
  atMost,
  flag,
  fractionByte,
  mapped,
  opaqueColor,
  sequence,
  u8,
  u16,
} from '../../base/layout';
import type { ChannelProtocol } from '../command/ChannelProtocol';
import { forwardByte } from '../records/channelReport';
import { overChannels, separateChannels } from './channels';
import { commonFamily } from './commonFamily';
import type { FamilyDescription } from './FamilyDescription';
import { numbers, qmsckOperations } from './qmsckOperations';

/**
 * The codes skip 136 and 141, so a code can't be found by counting on from its neighbor.
 */
const fourChannels: ChannelProtocol = {
  channelCount: 4,
  packetMarker: 0x88,
  commandCodes: {
    verify: 128,
    rename: 129,
    turnOnOff: 130,
    setLfxMode: 131,
    setLedColorChannelOrder: 132,
    setBrightness: 133,
    setLfxSpeed: 134,
    setLfxPixelCount: 135,
    setSolidColor: 137,
    setLfxDir: 138,
    setSensitivity: 139,
    storeScene: 140,
    recallScene: 142,
    getCompositionData: 143,
    loopScenes: 144,
    copyChannel: 145,
    detectLedColorChannel: 146,
    saveTimingTask: 147,
    removeTimingTask: 148,
    resetLfx: 149,
    previewTrigger: 150,
    endTriggerPreview: 151,
    saveTrigger: 152,
    configTrigger: 153,
  },
  proofMarker: [0x88, 0x88],
  randomCount: 3,
  reportPackets: { marker: '68' },
};

/**
 * Limits both the pixel count in reports and the run that the family allows, which keeps the two
 * in step.
 */
const LONGEST_RUN = 240;

const speed = atMost(10, u8);
const pixelCount = atMost(LONGEST_RUN, u16);

/** The color is always at full strength: only the brightness beside it tells how dim it is. */
const shownColor = mapped(opaqueColor, atFullValue, (color) => color);

/**
 * In each `sequence` the order of the fields is the order of the bytes, so they can't be sorted or
 * regrouped. A trigger keeps its color as reported, while a channel's color goes through
 * `shownColor`.
 */
const report = {
  numbers,
  sharesSensitivity: true,
  tellsSceneLoop: true,
  trigger: sequence({
    effect: u8,
    speed,
    pixelCount,
    direction: forwardByte,
    color: opaqueColor,
    brightness: fractionByte,
  }),
  channel: sequence({
    isLightOn: flag,
    effect: u8,
    order: u8,
    brightness: fractionByte,
    speed,
    pixelCount,
    direction: forwardByte,
    color: shownColor,
  }),
};

/**
 * Shares the codes and markers of the four channels, so a change there counts here too.
 */
const eightChannels: ChannelProtocol = { ...fourChannels, channelCount: 8 };

/** Lights of a vehicle, each on a channel of its own, which can follow its signals. */
export const qmsck: FamilyDescription = {
  ...commonFamily,
  ...separateChannels,
  ...overChannels(fourChannels, report),
  name: 'qmsck',
  models: [2, 5],
  operations: qmsckOperations,
  longestRun: LONGEST_RUN,
  variants: { 5: overChannels(eightChannels, report) },
};
