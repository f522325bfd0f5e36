/*
 * Exchanges UDP datagrams with one controller and works out from its silence when it has gone.
 * Opening repeats a heartbeat until the first datagram comes back; only then does the transport
 * count as open and leave the regular heartbeat to the socket. From there each accepted datagram
 * restarts one shared timer. When that runs out, or a command follows a silence, heartbeats are
 * counted down until something arrives or the link is given up. Quiet mode stops the timer, and a
 * loss is reported only while the transport is open.
 */
import { Emitter } from '../../../base/Emitter';
import type { Listener, Unsubscribe } from '../../../base/events';
import { logDebug, logError, logVerbose } from '../../../base/log';
import type { Datagram, Network, UdpSocket } from '../../../platform/Network';
import { DeviceConnectionException } from '../../command/DeviceExceptions';
import { LanCodec } from '../../command/PacketCodec';
import { COMMAND_PORT } from '../../protocol';
import { COMMAND_PAUSE_MS, type Delivery, type Transport } from './Transport';

/** The controller may miss some sounds, but those that it gets have to be new. */
const SOUND_PAUSE_MS = 15;

export const HEARTBEAT_PERIOD_MS = 60_000;
export const HEARTBEAT_ANSWER_MS = 3000;

/** Somebody waits for a light that may have gone. */
const DOUBT_CALLS = 4;
/**
 * With four calls 700 ms apart, a silent controller is given up 2800 ms after the first of them.
 */
const DOUBT_PERIOD_MS = 700;

/** How often a controller is called while the connection opens; single datagrams get lost. */
const CALL_PERIOD_MS = 1000;

/** After a silence of this length, a command is followed by a heartbeat. */
const DOUBT_AFTER_MS = 1000;

/**
 * Datagrams to and from one controller. They never tell that nobody is there, so that the
 * controller has to answer a heartbeat from time to time.
 */
export class LanTransport implements Transport {
  readonly kind = 'lan';
  readonly keepsNewest = true;
  readonly pauseMs = COMMAND_PAUSE_MS;
  readonly passingPauseMs = SOUND_PAUSE_MS;
  readonly address: string;
  readonly #network: Network;
  readonly #heartbeat: Uint8Array;
  readonly #packets = new Emitter<Uint8Array>();
  readonly #closings = new Emitter<Error | undefined>();
  #socket: UdpSocket | undefined;
  #isOpen = false;
  #isQuiet = false;
  #lastHeard = 0;
  /**
   * Serves both the wait for the next due answer and the countdown in `#ask`. Whoever sets it
   * clears it first, so two never run side by side.
   */
  #timer: ReturnType<typeof setTimeout> | undefined;
  #isAsking = false;

  constructor(network: Network, address: string, heartbeatCode: number) {
    this.#network = network;
    this.address = address;
    const [heartbeat] = new LanCodec(0, 0).encode(heartbeatCode, 0, []);
    this.#heartbeat = heartbeat as Uint8Array;
  }

  async open(timeoutMs: number): Promise<void> {
    const socket = await this.#network.openUdp();
    this.#socket = socket;
    // Attached before the first call goes out, because `#call` learns of the answer through
    // `#receive`.
    socket.onDatagram((datagram) => this.#receive(datagram));
    socket.onClosed((error) => this.#lose(error));
    await this.#call(socket, timeoutMs);
    // `#lose` does nothing before this point, so a failure while opening rejects `open` and isn't
    // announced to the `onClosed` listeners as well.
    this.#isOpen = true;
    this.#keepAlive();
  }

  async send(
    packets: readonly Uint8Array[],
    pauseMs: number,
    { topic }: Delivery = {},
  ): Promise<void> {
    const socket = this.#socket;
    if (!socket) throw new DeviceConnectionException('The connection is closed');
    try {
      await socket.send(packets, this.address, COMMAND_PORT, pauseMs, topic);
    } catch (error) {
      const place = `[ip: ${this.address}, port: ${COMMAND_PORT}]`;
      logError('LanTransport', `send failed: ${place} ${error}`);
      throw error;
    }
    if (performance.now() - this.#lastHeard > DOUBT_AFTER_MS) this.checkAlive();
  }

  onPacket(listener: Listener<Uint8Array>): Unsubscribe {
    return this.#packets.on(listener);
  }

  onClosed(listener: Listener<Error | undefined>): Unsubscribe {
    return this.#closings.on(listener);
  }

  async close(): Promise<void> {
    this.#isOpen = false;
    clearTimeout(this.#timer);
    const socket = this.#socket;
    // Cleared before the await, so that a `send` in the meantime is refused and a second `close`
    // finds no socket.
    this.#socket = undefined;
    await socket?.close();
  }

  setQuiet(quiet: boolean): void {
    this.#isQuiet = quiet;
    // Before the transport is open the wish is only remembered; `open` applies it through
    // `#keepAlive`.
    if (this.#isOpen) this.#keepAlive();
  }

  checkAlive(): void {
    // Without the look at `#isAsking`, commands in quick succession would each start the four
    // calls afresh, and the countdown would never reach its end.
    if (this.#isOpen && !this.#isQuiet && !this.#isAsking) this.#ask(DOUBT_CALLS, DOUBT_PERIOD_MS);
  }

  /** Resolves with the first sign of life. */
  async #call(socket: UdpSocket, timeoutMs: number): Promise<void> {
    let stop: () => void = () => undefined;
    try {
      await new Promise<void>((resolve, reject) => {
        const call = () => {
          socket.send([this.#heartbeat], this.address, COMMAND_PORT).catch(reject);
        };
        // The interval first fires after a full period, hence the direct call further down. With a
        // timeout of 2500 ms, calls leave at 0, 1000 and 2000 ms.
        const calls = setInterval(call, CALL_PERIOD_MS);
        const end = setTimeout(() => {
          reject(new DeviceConnectionException(`No answer from ${this.address}`));
        }, timeoutMs);
        const unsubscribe = this.#packets.on(() => resolve());
        const closed = socket.onClosed(() => reject(new DeviceConnectionException('No network')));
        stop = () => {
          clearInterval(calls);
          clearTimeout(end);
          unsubscribe();
          closed();
        };
        call();
      });
    } finally {
      stop();
    }
  }

  #receive({ address, port, data }: Datagram): void {
    // Datagrams from elsewhere must not count as a sign of life, so they are dropped before the
    // time is noted.
    if (address !== this.address || port !== COMMAND_PORT) return;
    this.#lastHeard = performance.now();
    if (this.#isOpen && !this.#isQuiet) this.#missNextAnswer();
    this.#packets.emit(data);
  }

  /** The socket repeats the heartbeat; here only a missing answer is noticed. */
  #keepAlive(): void {
    const packet = this.#isQuiet ? undefined : this.#heartbeat;
    this.#socket
      ?.repeat(packet, this.address, COMMAND_PORT, HEARTBEAT_PERIOD_MS)
      .catch((error) => this.#lose(error));
    if (this.#isQuiet) clearTimeout(this.#timer);
    else this.#missNextAnswer();
  }

  #missNextAnswer(): void {
    this.#isAsking = false;
    clearTimeout(this.#timer);
    const due = HEARTBEAT_PERIOD_MS + HEARTBEAT_ANSWER_MS;
    // After 63 s without a datagram one more heartbeat goes out; if 3 s later there is still
    // nothing, the link is lost.
    this.#timer = setTimeout(() => this.#ask(1, HEARTBEAT_ANSWER_MS), due);
  }

  #ask(calls: number, periodMs: number): void {
    clearTimeout(this.#timer);
    if (calls === 0) {
      this.#lose(new DeviceConnectionException(`No answer from ${this.address}`));
      return;
    }
    logVerbose('Heartbeat', '---^^^___');
    this.#isAsking = true;
    // Set whether or not the send succeeds: a failed one is only logged and counts as a call
    // without an answer.
    this.#timer = setTimeout(() => this.#ask(calls - 1, periodMs), periodMs);
    this.#socket
      ?.send([this.#heartbeat], this.address, COMMAND_PORT)
      .catch((error) => logDebug('Heartbeat', error));
  }

  #lose(error: unknown): void {
    if (!this.#isOpen) return;
    const reason = error instanceof Error ? error : undefined;
    logDebug('LanTransport', `lost ${this.address}: ${reason}`);
    // `close` resets `#isOpen` before its first await, so a further `#lose` returns at once and
    // the listeners hear of one loss only.
    this.close().catch((closing) => logDebug('LanTransport', closing));
    this.#closings.emit(reason);
  }
}
