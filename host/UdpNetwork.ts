import { createSocket, type Socket } from 'node:dgram';
import type { Network, NetworkInfo, UdpOptions, UdpSocket } from '../app/platform/Network';
import { PacedUdpSocket } from '../app/platform/PacedUdpSocket';

/** UDP on a real network interface of this machine. */
export class UdpNetwork implements Network {
  readonly #findInfo: () => NetworkInfo;

  constructor(findInfo: () => NetworkInfo) {
    this.#findInfo = findInfo;
  }

  async info(): Promise<NetworkInfo> {
    return this.#findInfo();
  }

  openUdp(options: UdpOptions = {}): Promise<UdpSocket> {
    return new Promise((resolve, reject) => {
      const socket = createSocket('udp4');
      socket.once('error', reject);
      socket.bind(options.port ?? 0, () => {
        socket.off('error', reject);
        if (options.broadcast) socket.setBroadcast(true);
        resolve(new RealUdpSocket(socket));
      });
    });
  }
}

class RealUdpSocket extends PacedUdpSocket {
  readonly #socket: Socket;

  constructor(socket: Socket) {
    super();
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
