import { Emitter } from '../base/Emitter';
import type { Listener, Unsubscribe } from '../base/events';
import type { Datagram, UdpOptions, UdpSocket } from './Network';

/** What every UDP socket shares: packets at intervals, one repeated packet, one end. */
export abstract class PacedUdpSocket implements UdpSocket {
  readonly #datagrams = new Emitter<Datagram>();
  readonly #closings = new Emitter<Error | undefined>();
  readonly #start: Uint8Array;
  #repeating: ReturnType<typeof setInterval> | undefined;
  #ended = false;
  /** When the last packet left that others keep a distance from. */
  #leftAt = Number.NEGATIVE_INFINITY;

  constructor({ startsWith = new Uint8Array() }: UdpOptions = {}) {
    this.#start = startsWith;
  }

  /** Puts one datagram on the wire. */
  protected abstract transmit(packet: Uint8Array, address: string, port: number): Promise<void>;
  /** Gives the port back; called once. */
  protected abstract release(): void;

  protected pause(ms: number): Promise<void> {
    return new Promise((resolve) => setTimeout(resolve, ms));
  }

  protected receive(datagram: Datagram): void {
    const isForTheApp = this.#start.every((byte, index) => datagram.data[index] === byte);
    if (isForTheApp && !this.#ended) this.#datagrams.emit(datagram);
  }

  /** Ends the socket from outside and tells its owner. */
  protected fail(error?: Error): void {
    if (this.#end()) this.#closings.emit(error);
  }

  async send(
    packets: readonly Uint8Array[],
    address: string,
    port: number,
    pauseMs = 0,
  ): Promise<void> {
    for (const packet of packets) {
      if (pauseMs > 0) await this.#keepDistance(pauseMs);
      if (this.#ended) throw new Error('The socket is closed');
      await this.transmit(packet, address, port);
    }
  }

  async repeat(
    packet: Uint8Array | undefined,
    address: string,
    port: number,
    everyMs: number,
  ): Promise<void> {
    clearInterval(this.#repeating);
    this.#repeating = undefined;
    if (!packet) return;
    if (this.#ended) throw new Error('The socket is closed');
    this.#repeating = setInterval(() => {
      // A repeated packet is sent again anyway; whoever waits for an answer notices its absence.
      this.transmit(packet, address, port).catch(() => undefined);
    }, everyMs);
  }

  onDatagram(listener: Listener<Datagram>): Unsubscribe {
    return this.#datagrams.on(listener);
  }

  onClosed(listener: Listener<Error | undefined>): Unsubscribe {
    return this.#closings.on(listener);
  }

  async close(): Promise<void> {
    this.#end();
  }

  async #keepDistance(pauseMs: number): Promise<void> {
    const now = performance.now();
    this.#leftAt = Math.max(now, this.#leftAt + pauseMs);
    if (this.#leftAt > now) await this.pause(this.#leftAt - now);
  }

  #end(): boolean {
    if (this.#ended) return false;
    this.#ended = true;
    clearInterval(this.#repeating);
    this.release();
    return true;
  }
}
