import { Emitter } from '../base/Emitter';
import type { Listener, Unsubscribe } from '../base/events';
import { pause } from '../base/waiting';
import type { Datagram, UdpOptions, UdpSocket } from './Network';
import { Spacing } from './Spacing';

/** What every UDP socket shares: packets at intervals, one repeated packet, one end. */
export abstract class PacedUdpSocket implements UdpSocket {
  readonly #datagrams = new Emitter<Datagram>();
  readonly #closings = new Emitter<Error | undefined>();
  readonly #start: Uint8Array;
  readonly #spacing = new Spacing((ms) => this.pause(ms));
  #repeating: ReturnType<typeof setInterval> | undefined;
  #ended = false;

  constructor({ startsWith = new Uint8Array() }: UdpOptions = {}) {
    this.#start = startsWith;
  }

  /** Puts one datagram on the wire. */
  protected abstract transmit(packet: Uint8Array, address: string, port: number): Promise<void>;
  /** Gives the port back; called once. */
  protected abstract release(): void;

  protected pause(ms: number): Promise<void> {
    return pause(ms);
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
    topic?: string,
  ): Promise<void> {
    const transmit = async (packet: Uint8Array) => {
      if (this.#ended) throw new Error('The socket is closed');
      await this.transmit(packet, address, port);
    };
    if (pauseMs > 0) await this.#spacing.send(packets, pauseMs, transmit, topic);
    else for (const packet of packets) await transmit(packet);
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
      // A repeated packet is sent again anyway, and a missing answer is noticed by those who wait for it.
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

  #end(): boolean {
    if (this.#ended) return false;
    this.#ended = true;
    clearInterval(this.#repeating);
    this.release();
    return true;
  }
}
