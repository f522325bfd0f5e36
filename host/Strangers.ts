import type { Socket } from 'node:net';

/** More than the browsers of all phones open until they are known; far less than a program may have open. */
export const MOST_STRANGERS = 128;

type Caller = Pick<Socket, 'remoteAddress' | 'remotePort'>;

/**
 * Connections of those who haven't shown yet that they use the app. They can't take the place of those who
 * do: when there are too many, the address that has most of them loses its oldest.
 */
export class Strangers {
  /** By their addresses. The port tells them apart, also where the same connection is encrypted. */
  readonly #sockets = new Map<string, Map<number, Socket>>();
  #count = 0;

  add(socket: Socket): void {
    const { remoteAddress, remotePort } = socket;
    // The connection has gone again already.
    if (remoteAddress === undefined || remotePort === undefined) return;
    const caller = { remoteAddress, remotePort };
    const ofAddress = this.#sockets.get(remoteAddress) ?? new Map<number, Socket>();
    this.#sockets.set(remoteAddress, ofAddress.set(remotePort, socket));
    this.#count += 1;
    socket.once('close', () => this.#remove(caller, socket));
    if (this.#count > MOST_STRANGERS) this.#dropOne();
  }

  /** To be called when the connection turns out to belong to somebody who uses the app. */
  know(caller: Caller): void {
    this.#remove(caller);
  }

  #remove({ remoteAddress = '', remotePort = 0 }: Caller, socket?: Socket): void {
    const ofAddress = this.#sockets.get(remoteAddress);
    const found = ofAddress?.get(remotePort);
    // Another one may have its port by now.
    if (!ofAddress || !found || (socket && found !== socket)) return;
    ofAddress.delete(remotePort);
    if (ofAddress.size === 0) this.#sockets.delete(remoteAddress);
    this.#count -= 1;
  }

  #dropOne(): void {
    const [most] = [...this.#sockets.values()].sort((one, other) => other.size - one.size);
    const [oldest] = most?.values() ?? [];
    if (!oldest) return;
    this.#remove(oldest);
    oldest.destroy();
  }
}
