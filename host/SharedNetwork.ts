/*
 * Lets any number of users open the same UDP port through one real socket. A request without a
 * port goes straight to the wrapped network, while one with a port joins the entry kept for that
 * port. The entry opens the real socket for its first member, hands each datagram to all members,
 * sends for them, and closes the socket when the last one leaves. If the real socket closes by
 * itself, its members end with it.
 */
import type {
  Datagram,
  Network,
  NetworkInfo,
  UdpOptions,
  UdpSocket,
} from '../app/platform/Network';
import { PacedUdpSocket } from '../app/platform/PacedUdpSocket';

/**
 * This machine's network, for all phones. Each has ports of its own, but for those that everybody knows:
 * an answer reaches only one of the sockets that are bound to the same port, so phones share one.
 */
export class SharedNetwork implements Network {
  readonly #network: Network;
  readonly #ports = new Map<number, SharedPort>();

  constructor(network: Network) {
    this.#network = network;
  }

  info(): Promise<NetworkInfo> {
    return this.#network.info();
  }

  wifiName(): Promise<string | undefined> {
    return this.#network.wifiName();
  }

  gateway(): Promise<string | undefined> {
    return this.#network.gateway();
  }

  async openUdp(options: UdpOptions = {}): Promise<UdpSocket> {
    const { port } = options;
    if (port === undefined) return this.#network.openUdp(options);
    // An entry stays in the map after its last member has gone, since it knows whether the old
    // socket is still closing.
    const shared = this.#ports.get(port) ?? new SharedPort(this.#network, port);
    this.#ports.set(port, shared);
    return shared.join(options);
  }
}

/** One real socket, for as long as anybody needs it. */
class SharedPort {
  readonly #network: Network;
  readonly #port: number;
  readonly #members = new Set<SharedSocket>();
  #socket: Promise<UdpSocket> | undefined;
  /** A new socket can't have the port before the last one is closed. */
  #closed: Promise<void> = Promise.resolve();

  constructor(network: Network, port: number) {
    this.#network = network;
    this.#port = port;
  }

  async join(options: UdpOptions): Promise<UdpSocket> {
    const member: SharedSocket = new SharedSocket(options, this, () => this.#leave(member));
    // Added before the socket is open: if another member leaves during the wait, the set isn't
    // empty and the socket stays.
    this.#members.add(member);
    try {
      await this.#open();
      return member;
    } catch (error) {
      this.#members.delete(member);
      throw error;
    }
  }

  async send(packet: Uint8Array, address: string, port: number): Promise<void> {
    const socket = await this.#open();
    await socket.send([packet], address, port);
  }

  #open(): Promise<UdpSocket> {
    if (this.#socket) return this.#socket;
    const forget = () => {
      // By the time an old opening fails or its socket closes, a newer one may be in its place,
      // and that must stay.
      if (this.#socket === opening) this.#socket = undefined;
    };
    const opening: Promise<UdpSocket> = this.#closed
      .then(() => this.#network.openUdp({ port: this.#port, broadcast: true }))
      .then((socket) => {
        socket.onDatagram((datagram) => {
          for (const member of this.#members) member.take(datagram);
        });
        socket.onClosed((error) => {
          forget();
          // Copied and cleared first, as ending a member may lead back to `#leave`, which then
          // finds no socket to close.
          const members = [...this.#members];
          this.#members.clear();
          for (const member of members) member.end(error);
        });
        return socket;
      });
    this.#socket = opening;
    // After a failure the next call tries again. Callers still get the error, since they wait for
    // `opening` itself.
    opening.catch(forget);
    return opening;
  }

  #leave(member: SharedSocket): void {
    this.#members.delete(member);
    const opened = this.#socket;
    if (this.#members.size > 0 || !opened) return;
    // Forgotten at once, so that whoever joins now starts a new opening, which waits for
    // `#closed`. Errors are swallowed there, or a failed close would make that next opening fail
    // too.
    this.#socket = undefined;
    this.#closed = opened.then((socket) => socket.close()).catch(() => undefined);
  }
}

/**
 * One user's end of a shared port. What the base class transmits goes out through the port's real
 * socket, and releasing it only takes this member off the port.
 */
class SharedSocket extends PacedUdpSocket {
  readonly #port: SharedPort;
  readonly #leave: () => void;

  constructor(options: UdpOptions, port: SharedPort, leave: () => void) {
    super(options);
    this.#port = port;
    this.#leave = leave;
  }

  take(datagram: Datagram): void {
    this.receive(datagram);
  }

  end(error: Error | undefined): void {
    this.fail(error);
  }

  protected transmit(packet: Uint8Array, address: string, port: number): Promise<void> {
    return this.#port.send(packet, address, port);
  }

  protected release(): void {
    this.#leave();
  }
}
