import type { CommandCodes } from './Command';

/**
 * What the first generations of controllers speak, which know nothing of the later commands. The
 * virtual controllers read it from here too, but write and read every layout with code of their own.
 */
export interface ChannelProtocol {
  /** Each can be switched by itself. */
  readonly channelCount: number;
  /** Begins every packet that the controller gets. */
  readonly packetMarker: number | undefined;
  /** All that the app can ask of it. */
  readonly commandCodes: CommandCodes;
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
  commandCodes: { verify: 32, getCompositionData: 47, turnOnOff: 34 },
  proofMarker: [32, 32],
  randomCount: 3,
  reportPackets: { marker: 'SC' },
};

export const fourChannelProtocol: ChannelProtocol = {
  channelCount: 4,
  packetMarker: 0x88,
  commandCodes: { verify: 128, getCompositionData: 143, turnOnOff: 130 },
  proofMarker: [0x88, 0x88],
  randomCount: 3,
  reportPackets: { marker: '68' },
};

export const pirrelProtocol: ChannelProtocol = {
  channelCount: 1,
  packetMarker: undefined,
  commandCodes: { verify: 2, getCompositionData: 29, turnOnOff: 15 },
  proofMarker: [1, 2, 3, 4, 5],
  randomCount: 3,
  reportPackets: { highestNumber: 4 },
};

export const sennikProtocol: ChannelProtocol = {
  channelCount: 1,
  packetMarker: 0xa0,
  commandCodes: { verify: 96, getCompositionData: 112, turnOnOff: 98 },
  proofMarker: [96, 14],
  randomCount: 2,
  reportPackets: { marker: 'SC' },
};
