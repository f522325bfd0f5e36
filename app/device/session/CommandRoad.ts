import type { Command } from '../command/Command';
import type { FamilyDescription } from '../families/FamilyDescription';
import type { Outcome } from '../link/Outcome';
import type { Recipient } from '../link/transports/Transport';
import type { LightPlace } from '../operations/LightPlace';
import type { Device } from '../records/Device';
import type { SentChanges } from './SentChanges';

export interface SendOptions {
  place?: LightPlace | undefined;
  /** Masks the arguments, unless this is false. */
  withKey?: boolean;
  recipient?: Recipient | undefined;
  /** Leaves at once or not at all. */
  isPassing?: boolean | undefined;
  /** Leaves also while other commands wait until the device has proved itself, or has been read. */
  goesFirst?: boolean | undefined;
}

export interface DeviceRequestOptions extends SendOptions {
  timeoutMs?: number | undefined;
  /** Without an answer, the connection may still be fine. */
  isOptional?: boolean | undefined;
  signal?: AbortSignal | undefined;
}

/** A controller, as operations need it. */
export interface CommandRoad {
  readonly device: Device;
  readonly family: FamilyDescription;
  readonly changes: SentChanges;
  /** The connection to the device has just ended. If the device is back at once, it gets what it has missed. */
  readonly isAwaited: boolean;
  /** Has the device report, and its record take over the report. */
  readConfiguration(): Promise<void>;
  /** Resolves when the packets have left or, from devices that answer, when the answer is there. */
  send(
    command: Command,
    args: readonly number[],
    options?: SendOptions,
    topic?: string,
  ): Promise<Outcome>;
  /** Resolves with the payload of the device's reply. */
  request(
    command: Command,
    args?: readonly number[],
    options?: DeviceRequestOptions,
  ): Promise<Uint8Array>;
}
