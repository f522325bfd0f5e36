import type { Command } from '../command/Command';
import type { Device } from '../records/Device';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import type { DeviceOperations } from './DeviceOperations';
import type { Edit } from './PendingChanges';

/** What an operation may look at to find out what to send. */
export interface OperationContext {
  readonly device: Device;
  /** Bits of those that the operation is for. */
  readonly ports: number;
  /** The first of them, or a trigger. */
  readonly lights: LightsConfigData;
  readonly trigger?: number | undefined;
}

/** One command with the changes of the device's record that belong to it. */
export interface Step<Result = void> {
  /** Undefined when only the record changes. */
  readonly command: Command | undefined;
  readonly args: readonly number[];
  /** Without the random key that masks the arguments. */
  readonly plain?: boolean;

  /** Written into every port that the operation is for. */
  readonly lights?: Partial<LightsConfigData>;
  readonly lfx?: Partial<Lfx>;
  /** The changes of the record are for all ports, whichever the caller names. */
  readonly everyPort?: boolean;
  /** Changes elsewhere in the record. */
  readonly edits?: readonly Edit[];

  /**
   * What the command is about. While it waits to be sent, a newer one about the same takes its place. Usually that is
   * the same operation for the same ports, and for the same `item` if there is one; with 'none', all commands leave.
   */
  readonly topic?: 'none' | { item: number };

  /** Worth nothing later: it leaves at once, or not at all while other commands do. */
  readonly isPassing?: boolean;

  /**
   * Only the light knows all that the command changes, as when it recalls a scene. So the light is read afterwards,
   * and earlier changes aren't sent again: that would alter what it has recalled.
   */
  readonly readsBack?: boolean;
  /**
   * Only the light's report tells whether the command was carried out, whatever the link or the light's answer says.
   */
  readonly isConfirmedByReport?: boolean;

  /** Waits for the controller's answer. */
  readonly reply?: ReplyForm<Result>;
  /** What the caller gets when no answer is awaited. */
  readonly result?: Result;
}

export interface ReplyForm<Result> {
  readonly timeoutMs?: number;
  /** Some answer only if they refuse: silence is no failure, and says nothing of the connection. */
  readonly isOptional?: boolean;
  /** A light that doesn't answer is read, at least: without power, it has taken nothing. */
  readonly isReadIfSilent?: boolean;
  /** Somebody has to press a button first: silence is a failure, but not one of the connection. */
  readonly isUpToUser?: boolean;
  readonly signal?: AbortSignal | undefined;
  read(reply: Uint8Array): Result;
  /** Takes the place of a reply that didn't come. */
  orElse?(error: unknown): Result;
}

/** For commands whose answer says only that they were taken. */
export const acknowledged: ReplyForm<void> = { read: () => undefined };

/** Gives nothing when there is nothing to send. */
export type Operation<Name extends keyof DeviceOperations> = (
  context: OperationContext,
  ...args: Parameters<DeviceOperations[Name]>
) => Step<Awaited<ReturnType<DeviceOperations[Name]>>> | undefined;

export type OperationTable<Names extends keyof DeviceOperations> = {
  readonly [Name in Names]: Operation<Name>;
};

/** Operations that stand together. `operations.ts` sees to it that none is missing. */
export type SomeOperations = Partial<OperationTable<keyof DeviceOperations>>;
