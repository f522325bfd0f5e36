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
  /** A command that ends with so many colors that they may need a second packet. */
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
