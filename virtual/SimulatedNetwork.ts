import type {
  Datagram,
  Network,
  NetworkInfo,
  UdpOptions,
  UdpSocket,
} from '../app/platform/Network';
import { PacedUdpSocket } from '../app/platform/PacedUdpSocket';

const FIRST_FREE_PORT = 49152;
const EVERYONE = '255.255.255.255';

/** The address that reaches every machine whose address differs in the last number only. */
function broadcastOf(address: string): string {
  return address.replace(/\d+$/, '255');
}

export interface SimulatedNetworkOptions {
  wifiName?: string;
  /** Address of its router. */
  gateway?: string;
  /**
   * Whether the pauses between packets take their time, as on a real network. Without, nothing
   * here waits and a test runs as fast as it can.
   */
  realPauses?: boolean;
}

/**
 * An IPv4 network inside one process. Any machine may have any address and port, so that tests never
 * meet each other. A datagram arrives right after the running piece of code, in the order sent.
 */
export class SimulatedNetwork {
  readonly options: SimulatedNetworkOptions;
  readonly #machines = new Map<string, SimulatedMachine>();

  constructor(options: SimulatedNetworkOptions = {}) {
    this.options = options;
  }

  join(address: string): SimulatedMachine {
    if (this.#machines.has(address)) throw new Error(`${address} is taken`);
    const machine = new SimulatedMachine(this, address, () => this.#machines.delete(address));
    this.#machines.set(address, machine);
    return machine;
  }

  /** Carries a datagram; as with real UDP, the sender never learns whether it arrived. */
  carry(from: SimulatedMachine, datagram: Datagram, address: string, port: number): void {
    const toAll = address === EVERYONE || address === broadcastOf(from.address);
    for (const machine of this.#machines.values()) {
      const addressed = toAll
        ? broadcastOf(machine.address) === broadcastOf(from.address)
        : machine.address === address;
      if (!addressed || from.loses(datagram) || machine.loses(datagram)) continue;
      const arrive = () => machine.deliver({ ...datagram, data: datagram.data.slice() }, port);
      const delay = from.delayMs + machine.delayMs;
      if (delay > 0) setTimeout(arrive, delay);
      else queueMicrotask(arrive);
    }
  }
}

/** One machine on a simulated network, with switches for what goes wrong on real ones. */
export class SimulatedMachine implements Network {
  readonly address: string;
  /** Neither hears nor is heard, without knowing it: out of reach, or unplugged. */
  silent = false;
  /** How much later everything arrives that this machine sends or gets. */
  delayMs = 0;
  /** Picks the datagrams, of those it sends or gets, that are lost. */
  lost: (datagram: Datagram) => boolean = () => false;

  readonly #network: SimulatedNetwork;
  readonly #forget: () => void;
  readonly #sockets = new Map<number, SimulatedSocket>();
  #nextPort = FIRST_FREE_PORT;

  constructor(network: SimulatedNetwork, address: string, forget: () => void) {
    this.#network = network;
    this.address = address;
    this.#forget = forget;
  }

  async info(): Promise<NetworkInfo> {
    return {
      address: this.address,
      broadcast: broadcastOf(this.address),
    };
  }

  async wifiName(): Promise<string | undefined> {
    return this.#network.options.wifiName;
  }

  async gateway(): Promise<string | undefined> {
    return this.#network.options.gateway;
  }

  async openUdp(options: UdpOptions = {}): Promise<UdpSocket> {
    const port = options.port || this.#freePort();
    if (this.#sockets.has(port)) throw new Error(`Port ${port} of ${this.address} is in use`);
    const socket = new SimulatedSocket(this, this.#network, port, options, () =>
      this.#sockets.delete(port),
    );
    this.#sockets.set(port, socket);
    return socket;
  }

  /** Takes the machine off the network; its sockets end and tell so. */
  leave(): void {
    this.#forget();
    for (const socket of [...this.#sockets.values()]) socket.machineLeft();
  }

  loses(datagram: Datagram): boolean {
    return this.silent || this.lost(datagram);
  }

  deliver(datagram: Datagram, port: number): void {
    this.#sockets.get(port)?.deliver(datagram);
  }

  #freePort(): number {
    while (this.#sockets.has(this.#nextPort)) this.#nextPort += 1;
    return this.#nextPort++;
  }
}

export class SimulatedSocket extends PacedUdpSocket {
  readonly #machine: SimulatedMachine;
  readonly #network: SimulatedNetwork;
  readonly #port: number;
  readonly #mayBroadcast: boolean;
  readonly #giveBack: () => void;

  constructor(
    machine: SimulatedMachine,
    network: SimulatedNetwork,
    port: number,
    options: UdpOptions,
    giveBack: () => void,
  ) {
    super(options);
    this.#machine = machine;
    this.#network = network;
    this.#port = port;
    this.#mayBroadcast = options.broadcast ?? false;
    this.#giveBack = giveBack;
  }

  deliver(datagram: Datagram): void {
    this.receive(datagram);
  }

  machineLeft(): void {
    this.fail(new Error(`${this.#machine.address} left the network`));
  }

  protected async transmit(packet: Uint8Array, address: string, port: number): Promise<void> {
    if (address.endsWith('.255') && !this.#mayBroadcast) {
      throw new Error(`The socket may not broadcast to ${address}`);
    }
    const datagram = { address: this.#machine.address, port: this.#port, data: packet.slice() };
    this.#network.carry(this.#machine, datagram, address, port);
  }

  protected release(): void {
    this.#giveBack();
  }

  protected override pause(ms: number): Promise<void> {
    return this.#network.options.realPauses ? super.pause(ms) : Promise.resolve();
  }
}
