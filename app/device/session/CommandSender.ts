import { runInAction } from 'mobx';
import { logDebug } from '../../base/log';
import { TimeoutException } from '../../base/waiting';
import { bytesText, HIDDEN_BYTES } from '../command/bytesText';
import {
  type Command,
  commandCode,
  hasSecretArguments,
  isGroupManagementCommand,
  isRepeatable,
} from '../command/Command';
import { DeviceReservedException, TavikException } from '../command/DeviceExceptions';
import type { GroupRelayCodec } from '../command/PacketCodec';
import type { FamilyDescription } from '../families/FamilyDescription';
import { familyOf } from '../families/familyOf';
import type { Connection, Message, Transfer } from '../link/Connection';
import type { Outcome } from '../link/Outcome';
import type { Pace } from '../link/Pace';
import type { Recipient } from '../link/transports/Transport';
import { linkFacts } from '../linkFacts';
import type { LightPlace } from '../operations/LightPlace';
import { replyStatus } from '../protocol';
import type { Device } from '../records/Device';
import type { DeviceSession } from './DeviceSession';
import type { SentChanges } from './SentChanges';

const REQUEST_TIMEOUT_MS = 7000;

/** Between the pieces of streamed data. */
const STREAM_PAUSE_MS = 12;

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

export interface TransferRequest extends Omit<Transfer, 'code'> {
  /** The pause between two pieces, for families that acknowledge none of them. */
  pauseMs?: number;
}

/**
 * A controller, as operations need it: sends commands in the form that the device's family understands, over the
 * connection that is open by then, and brings back the answers.
 */
export abstract class CommandSender {
  readonly device: Device;
  abstract readonly changes: SentChanges;
  /** The connection to the device has just ended. If the device is back at once, it gets what it has missed. */
  abstract readonly isAwaited: boolean;
  /** The pace of the group that the device changes together with. */
  pace: Pace | undefined;
  protected readonly session: DeviceSession;
  readonly #relayCodecs = new Map<string, GroupRelayCodec>();

  constructor(device: Device, session: DeviceSession) {
    this.device = device;
    this.session = session;
  }

  /** A newer catalogue may know the model better than the one at start. */
  get family(): FamilyDescription {
    return familyOf(this.device.model);
  }

  /** Has the device report, and its record take over the report. */
  abstract readConfiguration(): Promise<void>;

  /** Throws while somebody has the device alone. */
  checkFree(): void {
    const { isReserved, isBusyElsewhere } = this.device;
    if (isReserved || isBusyElsewhere) throw new DeviceReservedException();
  }

  /** Resolves when the packets have left or, from devices that answer, when the answer is there. */
  async send(
    command: Command,
    args: readonly number[],
    options: SendOptions = {},
    topic?: string,
  ): Promise<Outcome> {
    this.checkFree();
    // Without `await` wherever possible: pages would show the change first, and the light would lag
    // behind the finger.
    const first = options.goesFirst ? this.session.open : undefined;
    const connection = first ?? this.session.proven ?? (await this.session.whenProven());
    const message = this.#messageOf(connection, command, args, options);
    connection.setPace(this.pace);
    try {
      if (!options.isPassing) return await connection.send(message, topic);
      await connection.sendPassing(message);
      return 'unknown';
    } catch (error) {
      // The device has got another address while this waited in the queue.
      if (this.#hasMovedFrom(connection)) return this.send(command, args, options, topic);
      throw error;
    }
  }

  /** Resolves with the payload of the device's reply. */
  async request(
    command: Command,
    args: readonly number[] = [],
    options: DeviceRequestOptions = {},
  ): Promise<Uint8Array> {
    this.checkFree();
    const { timeoutMs = REQUEST_TIMEOUT_MS, isOptional, signal } = options;
    const connection = await this.session.connection();
    const message = this.#messageOf(connection, command, args, options);
    try {
      const { resendMs, firstResendMs } = linkFacts[connection.transport.kind];
      const resending = isRepeatable(command) ? { resendMs, firstResendMs } : {};
      const reply = await connection.request(message, { timeoutMs, ...resending, signal });
      this.#noteSilence(undefined);
      return reply;
    } catch (error) {
      if (isRepeatable(command) && this.#hasMovedFrom(connection)) {
        return this.request(command, args, options);
      }
      if (error instanceof TimeoutException && !isOptional) {
        this.#noteSilence(performance.now());
        await this.session.doubt(connection);
      }
      throw error;
    }
  }

  /** Sends a command with data behind it, in the way of the device's family. */
  async transfer(request: TransferRequest): Promise<Uint8Array> {
    const connection = await this.session.connection();
    const { command, args, pauseMs = STREAM_PAUSE_MS } = request;
    const transfer = { ...request, code: this.#codeOf(connection, command, args) };
    const isInBlocks = this.family.packets.longData === 'blocks';
    try {
      return await (isInBlocks
        ? connection.transferInBlocks(transfer)
        : connection.transferAsOne(transfer, pauseMs));
    } catch (error) {
      // Meanwhile nobody has asked whether the device is still there.
      if (error instanceof TimeoutException) connection.transport.checkAlive?.();
      throw error;
    }
  }

  #messageOf(
    connection: Connection,
    command: Command,
    args: readonly number[],
    { place, withKey, recipient }: SendOptions,
  ): Message {
    const isForLeader = place?.subDevice === undefined || isGroupManagementCommand(command);
    return {
      command,
      code: this.#codeOf(connection, command, args),
      args,
      withKey: withKey ?? true,
      codec: isForLeader ? undefined : this.#relayCodec(connection, place.subDevice as number),
      recipient,
      isAnswered: !this.family.packets.channels,
    };
  }

  /** Gives the code of a command that is about to leave, and notes the command in the log. */
  #codeOf({ transport }: Connection, command: Command, args: ArrayLike<number>): number {
    const { codes, packets } = this.family;
    const code = packets.channels ? codes[command] : commandCode(command, codes);
    if (code === undefined) {
      throw new TavikException(replyStatus.unsupported, `Unsupported operation: ${command}`);
    }
    const shown = hasSecretArguments(command) ? HIDDEN_BYTES : bytesText(args);
    const way = `${transport.kind} ${transport.address}`;
    // The log has the code that most families use for this command, whatever this family uses: the log then reads alike
    // for all families.
    const digits = (commandCode(command) ?? code).toString(16).padStart(2, '0');
    logDebug('CommandSender', `${command}#${digits} -> ${shown} => ${way}`);
    return code;
  }

  /**
   * Each codec numbers its commands, one after the other for as long as the app runs. The device may lead another set
   * by now, with other addresses: that set has a codec of its own.
   */
  #relayCodec(connection: Connection, subDevice: number): GroupRelayCodec {
    const { config, model } = this.device;
    const { compoundDevice } = config;
    if (!compoundDevice) throw new Error('The device leads no set of devices');
    const address = [compoundDevice.groupId, compoundDevice.leaderAddress, subDevice].join();
    const known = this.#relayCodecs.get(address);
    if (known) return known;
    const codec = connection.createRelayCodec(compoundDevice, subDevice, model);
    this.#relayCodecs.set(address, codec);
    return codec;
  }

  #noteSilence(since: number | undefined): void {
    runInAction(() => {
      this.device.silentSince = since;
    });
  }

  /** The device goes on at another address. */
  #hasMovedFrom(connection: Connection): boolean {
    return this.session.open !== undefined && this.session.open !== connection;
  }
}
