/*
 * Passes network calls on to the host and hands what arrives for a UDP socket to the object that
 * stands for it here. Sockets are kept under the id the host gave them, from openUdp until they
 * are closed here, ended by the host or lost with the connection.
 */
import type { Datagram, Network, NetworkInfo, UdpOptions, UdpSocket } from '../Network';
import type { HostCalls } from './protocol';
import { RemoteUdpSocket } from './RemoteUdpSocket';
import type { Rpc } from './Rpc';

export class RemoteNetwork implements Network {
  readonly #rpc: () => Rpc<HostCalls>;
  readonly #sockets = new Map<number, RemoteUdpSocket>();

  constructor(rpc: () => Rpc<HostCalls>) {
    this.#rpc = rpc;
  }

  info(): Promise<NetworkInfo> {
    return this.#rpc().call('networkInfo');
  }

  wifiName(): Promise<string | undefined> {
    return this.#rpc().call('wifiName');
  }

  gateway(): Promise<string | undefined> {
    return this.#rpc().call('gateway');
  }

  async openUdp(options: UdpOptions = {}): Promise<UdpSocket> {
    // Held across the await, so that the socket stays with the connection its id came from, even
    // if another has followed.
    const rpc = this.#rpc();
    const id = await rpc.call('openUdp', options);
    const socket = new RemoteUdpSocket(rpc, id, () => this.#sockets.delete(id));
    this.#sockets.set(id, socket);
    return socket;
  }

  receive(socket: number, datagram: Datagram): void {
    this.#sockets.get(socket)?.receive(datagram);
  }

  socketEnded(id: number, error: Error | undefined): void {
    const socket = this.#sockets.get(id);
    // Unlike close, hasEnded doesn't call back to remove the entry, so it is done here.
    this.#sockets.delete(id);
    socket?.hasEnded(error);
  }

  hostLost(error: Error): void {
    for (const id of [...this.#sockets.keys()]) this.socketEnded(id, error);
  }
}
