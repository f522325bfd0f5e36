import { createSocket, type Socket } from 'node:dgram';
import type { Network, NetworkInfo, UdpOptions, UdpSocket } from '../app/platform/Network';
import { PacedUdpSocket } from '../app/platform/PacedUdpSocket';
import { wifiGateway, wifiName } from './wifi';

/** UDP on a real network interface of this machine. */
export class UdpNetwork implements Network {
  readonly #findInfo: () => NetworkInfo;
  readonly #ownAddress: string | undefined;

  /** With an address of its own, it hears only what is sent there. */
  constructor(findInfo: () => NetworkInfo, ownAddress?: string) {
    this.#findInfo = findInfo;
    this.#ownAddress = ownAddress;
  }

  async info(): Promise<NetworkInfo> {
    return this.#findInfo();
  }

  wifiName(): Promise<string | undefined> {
    return wifiName();
  }

  gateway(): Promise<string | undefined> {
    return wifiGateway();
  }

  openUdp(options: UdpOptions = {}): Promise<UdpSocket> {
    const { port, broadcast } = options;
    return new Promise((resolve, reject) => {
      // Other programs look for their own devices on the port of discovery.
      const socket = createSocket({ type: 'udp4', reuseAddr: port !== undefined });
      const fail = (error: Error) => {
        // Otherwise, each try would leave a socket open, and a search for lights tries again for hours.
        socket.close();
        reject(error);
      };
      socket.once('error', fail);
      socket.bind({ port: port ?? 0, address: this.#ownAddress }, () => {
        socket.off('error', fail);
        if (broadcast) socket.setBroadcast(true);
        resolve(new RealUdpSocket(socket, options));
      });
    });
  }
}

class RealUdpSocket extends PacedUdpSocket {
  readonly #socket: Socket;

  constructor(socket: Socket, options: UdpOptions) {
    super(options);
    this.#socket = socket;
    socket.on('message', (data, { address, port }) => this.receive({ address, port, data }));
    socket.on('error', (error) => this.fail(error));
  }

  protected transmit(packet: Uint8Array, address: string, port: number): Promise<void> {
    return new Promise((resolve, reject) => {
      this.#socket.send(packet, port, address, (error) => (error ? reject(error) : resolve()));
    });
  }

  protected release(): void {
    this.#socket.close();
  }
}
