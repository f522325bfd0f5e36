/*
 * Opens a controller's sockets on a network and answers what arrives there. Polls get a reply that
 * describes the controller, while datagrams on the command port go to a link kept for their
 * sender, since a link holds the state of one app's transfer. `join` is the way to an instance,
 * because the sockets have to be open before anything can be heard; `leave` closes them all.
 */
import { ByteReader } from '../../app/base/ByteReader';
import { ByteWriter } from '../../app/base/ByteWriter';
import type { Datagram, Network, UdpSocket } from '../../app/platform/Network';
import {
  COMMAND_PORT,
  DISCOVERY_LETTERS,
  DISCOVERY_POLL,
  DISCOVERY_PORT,
  DISCOVERY_REPLY,
} from '../wire/numbers';
import { ControllerLink } from './ControllerLink';
import { bytesOfHex } from './reportItems';
import { takeFrame } from './takeFrame';
import type { VirtualController } from './VirtualController';

/** Apps that have gone leave their links behind; the oldest make room. */
const MOST_LINKS = 32;

/** Between the header and what a reply says of the controller. */
const REPLY_PADDING = 5;

/** Apps and lighting desks ask alike, and begin with letters of their own. */
export function readsAsPoll(datagram: Uint8Array, letters = DISCOVERY_LETTERS): boolean {
  const reader = new ByteReader(datagram);
  if (!reader.has(letters.length + 2)) return false;
  // Has to be read before the number below, which the reader finds right behind the letters.
  const begins = reader.bytes(letters.length);
  return (
    letters.every((byte, index) => byte === begins[index]) && reader.u16(true) === DISCOVERY_POLL
  );
}

export function writePollReply({ model, mac, name, isOn }: VirtualController): Uint8Array {
  // Encoded first, because the length byte in front of the name counts its bytes and not its
  // characters.
  const nameBytes = new ByteWriter().text(name).toList();
  return new ByteWriter()
    .bytes(DISCOVERY_LETTERS)
    .u16(DISCOVERY_REPLY, true)
    .u32(0)
    .bytes(new Uint8Array(REPLY_PADDING))
    .u8(model)
    .u8(Number(isOn))
    .bytes(bytesOfHex(mac))
    .u8(nameBytes.length)
    .bytes(nameBytes)
    .toBytes();
}

/** A controller's place on a local network: it answers polls there and takes commands. */
export class LanPresence {
  readonly #controller: VirtualController;
  readonly #sockets: UdpSocket[] = [];
  readonly #links = new Map<string, ControllerLink>();

  private constructor(controller: VirtualController) {
    this.#controller = controller;
  }

  /** `broadcasts` is where polls for everyone arrive, if not at the controller's own address. */
  static async join(
    controller: VirtualController,
    network: Network,
    broadcasts?: Network,
  ): Promise<LanPresence> {
    const presence = new LanPresence(controller);
    const { address } = await network.info();
    const discovery = await presence.#open(network, DISCOVERY_PORT);
    const commands = await presence.#open(network, COMMAND_PORT);
    const polled = broadcasts ? [await presence.#open(broadcasts, DISCOVERY_PORT)] : [];
    for (const socket of [discovery, ...polled]) {
      socket.onDatagram((datagram) => {
        if (controller.silent || controller.loses(datagram.data)) return;
        // The reply leaves through the socket on the controller's own network, even if the poll
        // came in where broadcasts arrive.
        presence.#answerPoll(discovery, datagram);
        takeFrame(controller, datagram.data);
      });
    }
    commands.onDatagram((datagram) => presence.#linkTo(commands, datagram).receive(datagram.data));
    // The order matters: the first three values only fill gaps, what the controller already had
    // replaces them, and the last three describe the network just joined and win over both.
    controller.config.networkInfo = {
      connectType: 1,
      isRemoteAvailable: false,
      boundUid: undefined,
      ...controller.config.networkInfo,
      wifiState: 'sta',
      ssid: await network.wifiName(),
      ipAddr: address,
    };
    return presence;
  }

  async leave(): Promise<void> {
    // The config tells of the parting only after all sockets have closed; the name of the network
    // stays in it.
    await Promise.all(this.#sockets.map((socket) => socket.close()));
    const { networkInfo } = this.#controller.config;
    if (networkInfo) Object.assign(networkInfo, { wifiState: 'disconnected', ipAddr: undefined });
  }

  async #open(network: Network, port: number): Promise<UdpSocket> {
    const socket = await network.openUdp({ port });
    this.#sockets.push(socket);
    return socket;
  }

  #answerPoll(socket: UdpSocket, { data, address, port }: Datagram): void {
    const controller = this.#controller;
    if (!readsAsPoll(data)) return;
    // Written before the delay, so it tells the state at the time of the poll. The reply can be
    // lost on its own, even if the poll was heard.
    const reply = writePollReply(controller);
    if (controller.loses(reply)) return;
    setTimeout(() => this.#send(socket, reply, address, port), controller.delayMs);
  }

  #linkTo(socket: UdpSocket, { address, port }: Datagram): ControllerLink {
    const peer = `${address}:${port}`;
    const known = this.#links.get(peer);
    if (known) return known;
    // A map keeps the order of insertion, so the first key is the link made first, not the one
    // unused for longest. With 32 links, a new sender pushes that one out; if its app speaks
    // again, it gets a fresh link without the old transfer.
    const [oldest] = this.#links.keys();
    if (oldest !== undefined && this.#links.size >= MOST_LINKS) this.#links.delete(oldest);
    const send = (packet: Uint8Array) => this.#send(socket, packet, address, port);
    // No packet size is given, so the framing falls back on its own.
    const link = new ControllerLink(this.#controller, { kind: 'lan', send });
    this.#links.set(peer, link);
    return link;
  }

  #send(socket: UdpSocket, packet: Uint8Array, address: string, port: number): void {
    // A controller that has left the network meanwhile says nothing, as in life.
    socket.send([packet], address, port).catch(() => undefined);
  }
}
