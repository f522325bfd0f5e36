import type { Listener, Unsubscribe } from '../base/events';

export interface Datagram {
  /** IPv4 address of the sender. */
  address: string;
  port: number;
  data: Uint8Array;
}

export interface UdpOptions {
  /** Local port; a free one when absent. */
  port?: number;
  broadcast?: boolean;
  /** Datagrams that begin otherwise aren't for the app, and don't reach it. */
  startsWith?: Uint8Array;
}

export interface UdpSocket {
  /**
   * Sends the packets in order, `pauseMs` apart and so long after the last one before them that had a pause, and
   * resolves when all have left. Those that still wait for that with the same `topic` give way to them.
   */
  send(
    packets: readonly Uint8Array[],
    address: string,
    port: number,
    pauseMs?: number,
    topic?: string,
  ): Promise<void>;

  /**
   * Repeats one packet from outside the page, whose timers slow down in hidden tabs; the first
   * leaves after `everyMs`.
   * A second call replaces the first; no packet ends it, and so does closing the socket.
   */
  repeat(
    packet: Uint8Array | undefined,
    address: string,
    port: number,
    everyMs: number,
  ): Promise<void>;

  onDatagram(listener: Listener<Datagram>): Unsubscribe;

  /** Called once when the socket has ended without `close`, for example with the host. */
  onClosed(listener: Listener<Error | undefined>): Unsubscribe;

  close(): Promise<void>;
}

/** The phone's place in the local network. */
export interface NetworkInfo {
  /** Own IPv4 address; absent without a network. */
  address?: string;
  broadcast?: string;
  /** Own addresses in further networks, such as a Wi-Fi beside the cable. */
  others?: readonly string[];
}

export interface Network {
  info(): Promise<NetworkInfo>;
  /** Name of the Wi-Fi network that the phone is in; nothing where the system doesn't tell. */
  wifiName(): Promise<string | undefined>;
  /** Address of that network's router; nothing where the system doesn't tell. */
  gateway(): Promise<string | undefined>;
  openUdp(options?: UdpOptions): Promise<UdpSocket>;
}
