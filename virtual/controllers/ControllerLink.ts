/*
 * Turns the packets of one app into commands for a controller, and the results into packets for
 * that app. The framing reads a command, which either runs at once or, if data follows it, begins
 * a transfer. Packets of that data bypass the framing's reader and are gathered until the total is
 * reached. Both ways end in a reply, written by the same framing. There is one transfer at most:
 * the next whole command that is read drops it, with all that it has gathered.
 */
import { pause } from '../../app/base/waiting';
import type { ControllerCommand } from '../wire/commandNumbers';
import { REPLY_STATUS } from '../wire/numbers';
import { ChunkFraming } from './ChunkFraming';
import type { StreamedCommand } from './ControllerFamily';
import { LanFraming } from './LanFraming';
import { type CommandPacket, type PacketFraming, unhidden } from './PacketFraming';
import type { CommandAnswer, ConnectionKind, VirtualController } from './VirtualController';

const BLOCK_SIZE = 1024;

/** Data that stops for so long is never continued. */
const PATIENCE_MS = 5000;

/** Come too fast to be answered. */
const unanswered: ReadonlySet<ControllerCommand | undefined> = new Set<
  ControllerCommand | undefined
>(['sendSpectrum']);

export interface LinkOptions {
  kind: ConnectionKind;
  send(packet: Uint8Array): void;
  /** The largest packet that the connection carries. */
  packetSize?: number;
}

interface Transfer {
  command: ControllerCommand;
  stream: StreamedCommand;
  /**
   * The command that began the transfer: its key unhides the data, and its code goes into each
   * answer.
   */
  packet: CommandPacket;
  total: number;
  data: number[];
  blocksTaken: number;
  lastPacketAt: number;
}

/** One app that talks to a controller: packets in, answers out. */
export class ControllerLink {
  readonly #controller: VirtualController;
  readonly #kind: ConnectionKind;
  readonly #framing: PacketFraming;
  readonly #send: (packet: Uint8Array) => void;
  #transfer: Transfer | undefined;

  constructor(controller: VirtualController, { kind, send, packetSize }: LinkOptions) {
    this.#controller = controller;
    this.#kind = kind;
    this.#send = send;
    const mask = controller.model & 0xff;
    if (kind === 'remote') {
      // The cloud carries each answer in one piece, in the same form for all families.
      this.#framing = new LanFraming(mask, Number.POSITIVE_INFINITY);
      return;
    }
    // A framing of the family's own goes first. Without a `packetSize`, the default parameters of
    // the other two apply: 1024 bytes for datagrams, 20 for chunks.
    this.#framing =
      controller.family.openFraming?.(packetSize, controller) ??
      (kind === 'lan' ? new LanFraming(mask, packetSize) : new ChunkFraming(mask, packetSize));
  }

  receive(packet: Uint8Array): void {
    const controller = this.#controller;
    if (controller.silent || controller.loses(packet)) return;
    // On other connections each packet is tried as a command first, even during a transfer, and
    // counts as data only if it isn't one.
    const command = this.#expectsData ? undefined : this.#framing.readCommand(packet);
    if (command) this.#take(command);
    else if (this.#transfer) this.#takeData(this.#transfer, packet);
  }

  get #expectsData(): boolean {
    // Over Bluetooth LE, streamed data can look like a command by chance.
    return (
      this.#kind === 'bluetooth' &&
      this.#transfer !== undefined &&
      Date.now() - this.#transfer.lastPacketAt < PATIENCE_MS
    );
  }

  #take(packet: CommandPacket): void {
    const controller = this.#controller;
    const { code, args, member } = packet;
    const command = controller.commandOf(code);
    this.#transfer = undefined;
    const stream = command && controller.family.streams[command];
    if (command && stream) {
      this.#beginTransfer(command, stream, packet);
      return;
    }
    // Remembered before it runs, so the entry is there however the command ends. A code that the
    // controller doesn't know is kept as its number.
    const entry = { command: command ?? code, args, at: Date.now(), over: this.#kind };
    controller.remember(member === undefined ? entry : { ...entry, member });
    const answer =
      member === undefined
        ? controller.execute(command, args)
        : controller.passOn(member, command, args);
    if (!unanswered.has(command)) this.#reply(code, answer, member);
  }

  #beginTransfer(command: ControllerCommand, stream: StreamedCommand, packet: CommandPacket): void {
    const { acknowledgesBlocks } = this.#controller.family;
    // Where blocks are acknowledged, the arguments tell the total; elsewhere it is what the packet
    // announced beyond its arguments.
    this.#transfer = {
      command,
      stream,
      packet,
      total: acknowledgesBlocks ? stream.lengthIn(packet.args) : packet.following,
      data: [],
      blocksTaken: 0,
      lastPacketAt: Date.now(),
    };
    if (acknowledgesBlocks) {
      // The answer begins with the block size, high byte first: 1024 becomes 4, 0.
      this.#reply(
        packet.code,
        this.#controller.answer(command, () => [BLOCK_SIZE >> 8, BLOCK_SIZE & 0xff, 0, 0]),
      );
    }
  }

  #takeData(transfer: Transfer, packet: Uint8Array): void {
    const controller = this.#controller;
    const { command, stream, total, data } = transfer;
    const { code, args, key } = transfer.packet;
    transfer.lastPacketAt = Date.now();
    for (const byte of unhidden(packet, key)) data.push(byte);
    const isWhole = data.length >= total;
    // For 2500 bytes in acknowledged blocks, answers are due at 1024, at 2048 and, because the
    // data is whole then, at 2500.
    const blockEnd = (transfer.blocksTaken + 1) * BLOCK_SIZE;
    if (!isWhole && !(controller.family.acknowledgesBlocks && data.length >= blockEnd)) return;

    const block = transfer.blocksTaken;
    transfer.blocksTaken += 1;
    // Blocks count from 0. Without acknowledged blocks this point is reached once, at the end, so
    // only 0 can match there. A refusal ends the transfer, and the data gathered so far is
    // dropped.
    if (block === controller.refusesBlock) {
      this.#transfer = undefined;
      this.#reply(code, { status: REPLY_STATUS.internalError, payload: [] });
    } else if (isWhole) {
      this.#transfer = undefined;
      // The last packet may bring more than was announced; the surplus is cut off.
      const whole = Uint8Array.from(data.slice(0, total));
      controller.remember({ command, args, data: whole, at: Date.now(), over: this.#kind });
      this.#reply(
        code,
        controller.answer(command, () => stream.take(controller, args, whole) ?? []),
      );
    } else {
      this.#reply(code, { status: REPLY_STATUS.success, payload: [] });
    }
  }

  async #reply(
    code: number,
    work: CommandAnswer | Promise<CommandAnswer>,
    member?: number,
  ): Promise<void> {
    // `receive` doesn't wait for this, so while one command is still at work others can come in
    // and be answered before it.
    const { status, payload } = await work;
    const controller = this.#controller;
    if (controller.delayMs > 0) {
      await pause(controller.delayMs);
    }
    for (const packet of this.#framing.writeAnswer(code, status, payload, member)) {
      // Asked anew for each packet after the wait: a controller that has fallen silent meanwhile
      // sends nothing more, and an answer can lose some of its packets and not others.
      if (!controller.silent && !controller.loses(packet)) this.#send(packet);
    }
  }
}
