import { logDebug } from '../../base/log';
import { bytesText, HIDDEN_BYTES } from '../command/bytesText';
import {
  type Command,
  commandCode,
  hasSecretArguments,
  isGroupManagementCommand,
} from '../command/Command';
import { TavikException } from '../command/DeviceExceptions';
import type { GroupRelayCodec } from '../command/PacketCodec';
import { familyOf } from '../families/familyOf';
import type { Connection, Message } from '../link/Connection';
import { replyStatus } from '../protocol';
import type { Device } from '../records/Device';
import type { SendOptions } from './CommandRoad';

/** Makes of a command what the device's family understands, and logs it. */
export class CommandWriter {
  readonly #device: Device;
  readonly #relayCodecs = new Map<string, GroupRelayCodec>();

  constructor(device: Device) {
    this.#device = device;
  }

  messageOf(
    connection: Connection,
    command: Command,
    args: readonly number[],
    { place, withKey, recipient }: SendOptions,
  ): Message {
    const isForLeader = place?.subDevice === undefined || isGroupManagementCommand(command);
    return {
      command,
      code: this.codeOf(connection, command, args),
      args,
      withKey: withKey ?? true,
      codec: isForLeader ? undefined : this.#relayCodec(connection, place.subDevice as number),
      recipient,
      isAnswered: !familyOf(this.#device.model).packets.channels,
    };
  }

  /** Of a command that is about to leave. */
  codeOf({ transport }: Connection, command: Command, args: ArrayLike<number>): number {
    const { codes, packets } = familyOf(this.#device.model);
    const code = packets.channels ? codes[command] : commandCode(command, codes);
    if (code === undefined) {
      throw new TavikException(replyStatus.unsupported, `Unsupported operation: ${command}`);
    }
    const shown = hasSecretArguments(command) ? HIDDEN_BYTES : bytesText(args);
    const way = `${transport.kind} ${transport.address}`;
    // The usual code, whatever the family calls it: the log reads alike for all of them.
    const digits = (commandCode(command) ?? code).toString(16).padStart(2, '0');
    logDebug('CommandWriter', `${command}#${digits} -> ${shown} => ${way}`);
    return code;
  }

  /**
   * Each numbers the commands that go through it, one after the other for as long as the app runs. The
   * device may lead another set by now, with other addresses.
   */
  #relayCodec(connection: Connection, subDevice: number): GroupRelayCodec {
    const { config, model } = this.#device;
    const { compoundDevice } = config;
    if (!compoundDevice) throw new Error('The device leads no set of devices');
    const address = [compoundDevice.groupId, compoundDevice.leaderAddress, subDevice].join();
    const known = this.#relayCodecs.get(address);
    if (known) return known;
    const codec = connection.createRelayCodec(compoundDevice, subDevice, model);
    this.#relayCodecs.set(address, codec);
    return codec;
  }
}
