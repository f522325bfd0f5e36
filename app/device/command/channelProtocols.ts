import type { Command, CommandCodes } from './Command';

/** What the first generations of controllers speak, which know nothing of the later commands. */
export interface ChannelProtocol {
  /** Each can be switched by itself. */
  readonly channelCount: number;
  /** Begins every packet that the controller gets. */
  readonly packetMarker: number | undefined;
  /** All that the app can ask of it. */
  readonly commandCodes: CommandCodes;
  /** A command whose packet doesn't say how long it is. */
  readonly unmeasured?: Command;
  /** One that ends with so many colors that they may need a second packet. */
  readonly colorList?: Command;
  /** The answer to `verify` begins with it; the next byte is the proof. */
  readonly proofMarker: readonly number[];
  /** How many bytes of a challenge are random, before the time of day and the weekday. */
  readonly randomCount: number;
  readonly reportPackets: ReportPackets;
}

/** The packets of a report begin with two letters, or with their number. */
export type ReportPackets = { readonly marker: string } | { readonly highestNumber: number };

export const CHALLENGE_LENGTH = 7;

export const melkarProtocol: ChannelProtocol = {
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

export const fourChannelProtocol: ChannelProtocol = {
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

export const pirrelProtocol: ChannelProtocol = {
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

export const sennikProtocol: ChannelProtocol = {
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
