import type { Command } from '../command/Command';
import type { FamilyDescription } from '../families/FamilyDescription';
import type { CommandTarget } from '../operations/CommandTarget';
import type { Device } from '../records/Device';
import type { SentChanges } from './SentChanges';

export interface SendOptions {
  target?: CommandTarget | undefined;
  /** Masks the arguments; so it is unless told otherwise. */
  withKey?: boolean;
  destination?: number | undefined;
  /** Leaves at once or not at all. */
  isPassing?: boolean | undefined;
  /** Not on the local network, where reports tell what has become of a command. */
  onRefused?: (() => void) | undefined;
}

export interface DeviceRequestOptions extends SendOptions {
  timeoutMs?: number | undefined;
  /** No answer doesn't speak against the connection. */
  isOptional?: boolean | undefined;
  signal?: AbortSignal | undefined;
}

/** A controller, as operations need it. */
export interface CommandRoad {
  readonly device: Device;
  readonly family: FamilyDescription;
  readonly changes: SentChanges;
  /** Its connection has just ended; if it is back at once, it gets what it has missed. */
  readonly isAwaited: boolean;
  /** Has the device report; its record takes over what it tells. */
  readConfiguration(): Promise<void>;
  /** Resolves when the packets have left. Gives whether they are known to have arrived. */
  send(
    command: Command,
    args: readonly number[],
    options?: SendOptions,
    replaces?: string,
  ): Promise<boolean>;
  /** Resolves with the payload of the device's reply. */
  request(
    command: Command,
    args?: readonly number[],
    options?: DeviceRequestOptions,
  ): Promise<Uint8Array>;
}
