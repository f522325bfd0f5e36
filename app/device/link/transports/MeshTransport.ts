import { Emitter } from '../../../base/Emitter';
import { TimeoutException } from '../../../base/waiting';
import {
  DeviceConnectionException,
  DeviceDisconnectedException,
} from '../../command/DeviceExceptions';
import type { AccessPdu } from '../../mesh/layers/access';
import { makersOpcodes as opcode } from '../../mesh/messages/makersOpcodes';
import type { MeshManager } from '../../mesh/network/MeshManager';
import type { MeshNode } from '../../mesh/network/MeshNetWork';
import { hasAddress, nodeOf } from '../../mesh/network/MeshNetWork';
import type { Device } from '../../records/Device';
import { meshCodec } from '../mesh/MeshCodec';
import type { MeshLinks } from '../mesh/MeshLinks';
import type { MeshLease } from '../mesh/OpenLinks';
import { COMMAND_PAUSE_MS, type Delivery, type Transport } from './Transport';

/** A light that says nothing for so long, however often it is asked, isn't at the address where it is looked for. */
const DEAF_MS = 3000;

/** After so long, the light is taken to be away: it has been asked seven times. */
const GONE_MS = 7000;

/** Of a command, in bytes: its kind and its number stand in front of the arguments. */
const HEADER_LENGTH = 2;

/** Both begin with the same header. */
const isAnswerTo =
  ([kind, code]: Uint8Array) =>
  (received: AccessPdu) =>
    received.opcode === opcode.answer &&
    received.parameters[0] === kind &&
    received.parameters[1] === code;

/** A light in the mesh, through whichever other the phone is connected to. */
export class MeshTransport implements Transport {
  readonly kind = 'bleMesh';
  readonly codec = meshCodec;
  readonly pauseMs = COMMAND_PAUSE_MS;
  readonly address: string;
  readonly #device: Device;
  readonly #links: MeshLinks;
  readonly #manager: MeshManager;
  readonly #packets = new Emitter<Uint8Array>();
  readonly #closings = new Emitter<Error | undefined>();
  readonly #endings: (() => void)[] = [];
  readonly #closing = new AbortController();
  #lease: MeshLease | undefined;
  #askedAt: number | undefined;
  #hasAnswered = false;
  /** Once for each connection. */
  #wasLookedFor = false;
  /** The light has told its new address, or obeys again. */
  #isBack = false;

  constructor(manager: MeshManager, links: MeshLinks, device: Device, address: string) {
    this.#manager = manager;
    this.#links = links;
    this.#device = device;
    this.address = address;
  }

  async open(): Promise<void> {
    const { signal } = this.#closing;
    const lease = await this.#links.reach(this.#device, { signal });
    if (signal.aborted) {
      await lease.release();
      throw signal.reason;
    }
    const { link } = lease;
    this.#lease = lease;
    this.#endings.push(
      link.messages.onMessage((message) => {
        // The user may just have removed it.
        const node = nodeOf(this.#manager.network, this.#device.code);
        if (message.opcode === opcode.answer && node && hasAddress(node, message.src)) {
          this.#hasAnswered = true;
          this.#packets.emit(message.parameters);
        }
      }),
      link.onClosed((reason) => {
        this.#end();
        this.#closings.emit(reason);
      }),
    );
  }

  async send(
    packets: readonly Uint8Array[],
    _pauseMs: number,
    { recipient, isAsked }: Delivery = {},
  ): Promise<void> {
    if (isAsked && !recipient) await this.#findAgain();
    const dst = recipient?.group ?? this.#nodeOf(recipient?.light).address;
    for (const parameters of packets) {
      if (!this.#lease) throw new DeviceDisconnectedException();
      const hasArguments = parameters.length > HEADER_LENGTH;
      const asking = hasArguments ? opcode.askWithArguments : opcode.ask;
      const message = { dst, parameters, isAnsweredBy: isAnswerTo(parameters) };
      try {
        const { messages } = this.#lease.link;
        await messages.send({ ...message, opcode: isAsked ? asking : opcode.tell });
      } catch (cause) {
        if (!(cause instanceof TimeoutException)) {
          throw new DeviceConnectionException('The message has not arrived', { cause });
        }
        // The command may have arrived all the same. The light's next answer shows that.
        if (isAsked && !recipient) await this.#findAgain();
      }
    }
  }

  readonly onPacket = this.#packets.on.bind(this.#packets);
  readonly onClosed = this.#closings.on.bind(this.#closings);

  async close(): Promise<void> {
    this.#closing.abort(new DeviceDisconnectedException());
    const lease = this.#lease;
    this.#end();
    await lease?.release();
  }

  /**
   * The light hasn't answered anything since the link was opened: it may have another address by now, so it is looked
   * for. Whoever has asked the light something asks again in a moment. Rejects once it is clear that the light has no
   * power, or is too far away.
   */
  async #findAgain(): Promise<void> {
    if (this.#hasAnswered) return;
    const askedAt = this.#askedAt ?? performance.now();
    this.#askedAt = askedAt;
    const checkThere = () => {
      const isGone = !this.#isBack && performance.now() - askedAt > GONE_MS;
      if (isGone) throw new TimeoutException(GONE_MS);
    };
    if (this.#wasLookedFor) checkThere();
    else if (performance.now() - askedAt > DEAF_MS) {
      this.#wasLookedFor = true;
      const lease = this.#lease;
      this.#end();
      await lease?.release();
      this.#isBack = await this.#links.findAgain(this.#device, { signal: this.#closing.signal });
      checkThere();
      await this.open();
    }
  }

  #nodeOf(code = this.#device.code): MeshNode {
    const { name } = this.#device;
    const node = nodeOf(this.#manager.network, code);
    if (!node) throw new DeviceConnectionException(`Device(${name}, ${code}) was unprovisioned`);
    return node;
  }

  #end(): void {
    this.#lease = undefined;
    for (const end of this.#endings.splice(0)) end();
  }
}
