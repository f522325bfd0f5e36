/*
 * Sends, repeats and closes through the host under the socket's id, and emits the datagrams and
 * the end that RemoteNetwork reports. One flag, set by whichever of close and hasEnded comes
 * first, stops later datagrams and makes sending fail. The Rpc stays the one that opened the
 * socket, so a socket doesn't outlive its connection.
 */
import { Emitter } from '../../base/Emitter';
import type { Listener, Unsubscribe } from '../../base/events';
import type { Datagram, UdpSocket } from '../Network';
import type { HostCalls } from './protocol';
import type { Rpc } from './Rpc';

/** A socket that the host holds for the page. */
export class RemoteUdpSocket implements UdpSocket {
  readonly #rpc: Rpc<HostCalls>;
  readonly #id: number;
  readonly #whenClosed: () => void;
  readonly #datagrams = new Emitter<Datagram>();
  readonly #closings = new Emitter<Error | undefined>();
  #ended = false;

  constructor(rpc: Rpc<HostCalls>, id: number, whenClosed: () => void) {
    this.#rpc = rpc;
    this.#id = id;
    this.#whenClosed = whenClosed;
  }

  async send(
    packets: readonly Uint8Array[],
    address: string,
    port: number,
    pauseMs = 0,
    topic?: string,
  ): Promise<void> {
    if (this.#ended) throw new Error('The socket is closed');
    return this.#rpc.call('sendUdp', this.#id, packets, address, port, pauseMs, topic);
  }

  async repeat(
    packet: Uint8Array | undefined,
    address: string,
    port: number,
    everyMs: number,
  ): Promise<void> {
    // Without a packet there is nothing to send, so an ended socket lets that call pass and
    // refuses the others.
    if (this.#ended && !packet) return;
    if (this.#ended) throw new Error('The socket is closed');
    return this.#rpc.call('repeatUdp', this.#id, packet, address, port, everyMs);
  }

  onDatagram(listener: Listener<Datagram>): Unsubscribe {
    return this.#datagrams.on(listener);
  }

  /**
   * Hears of an end that came from the host or a lost connection; closing the socket here emits
   * nothing.
   */
  onClosed(listener: Listener<Error | undefined>): Unsubscribe {
    return this.#closings.on(listener);
  }

  async close(): Promise<void> {
    if (this.#ended) return;
    // Set before the host is asked, so that a second close or a late datagram does nothing
    // meanwhile.
    this.#ended = true;
    this.#whenClosed();
    // When the host is gone, so is the socket.
    await this.#rpc.call('closeUdp', this.#id).catch(() => undefined);
  }

  receive(datagram: Datagram): void {
    if (!this.#ended) this.#datagrams.emit(datagram);
  }

  hasEnded(error: Error | undefined): void {
    if (this.#ended) return;
    this.#ended = true;
    this.#closings.emit(error);
  }
}
