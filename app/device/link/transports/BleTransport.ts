import type { Listener, Unsubscribe } from '../../../base/events';
import { pause, within } from '../../../base/waiting';
import type { Bluetooth } from '../../../platform/Bluetooth';
import { logDebug } from '../../../shell/log';
import { DeviceConnectionException } from '../../command/DeviceExceptions';
import type { LoaderKind } from '../../loaders';
import { BleLink } from './BleLink';
import type { Transport } from './Transport';

/** A controller loses packets that come faster. */
const PACKET_PAUSE_MS = 80;

const WRITE_MS = 500;
const RETRY_PAUSE_MS = 150;
/** After so long without a response, Bluetooth itself counts a link as broken. */
const RESPONSE_MS = 30_000;

/** Commands over Bluetooth LE: packets of a few bytes each, which sometimes don't leave. */
export class BleTransport implements Transport {
  readonly kind = 'bluetooth';
  readonly pauseMs = PACKET_PAUSE_MS;
  readonly #link: BleLink;

  constructor(bluetooth: Bluetooth, deviceId: string) {
    this.#link = new BleLink(bluetooth, deviceId);
  }

  get address(): string {
    return this.#link.deviceId;
  }

  get mtu(): number | undefined {
    return this.#link.mtu;
  }

  get loader(): LoaderKind | undefined {
    return this.#link.loader;
  }

  open(timeoutMs: number): Promise<void> {
    return this.#link.open(timeoutMs);
  }

  /** Without a pause, each packet waits until the controller has taken the one before. */
  async send(packets: readonly Uint8Array[], pauseMs: number): Promise<void> {
    let isFirst = true;
    for (const packet of packets) {
      if (!isFirst && pauseMs > 0) await pause(pauseMs);
      isFirst = false;
      const isSent = pauseMs > 0 ? await this.#write(packet) : await this.#writeSurely(packet);
      if (!isSent) throw new DeviceConnectionException('The radio has not sent the packet');
    }
  }

  onPacket(listener: Listener<Uint8Array>): Unsubscribe {
    return this.#link.onValue(listener);
  }

  onClosed(listener: Listener<Error | undefined>): Unsubscribe {
    return this.#link.onLost(listener);
  }

  close(): Promise<void> {
    return this.#link.close();
  }

  #writeSurely(packet: Uint8Array): Promise<boolean> {
    return within(RESPONSE_MS, this.#link.write(packet, true));
  }

  async #write(packet: Uint8Array): Promise<boolean> {
    const write = () => within(WRITE_MS, this.#link.write(packet, false));
    const isSent = await write().catch((error: unknown) => {
      logDebug('BleTransport', `write failed: ${error}`);
      return false;
    });
    if (isSent) return true;
    await pause(RETRY_PAUSE_MS);
    return write();
  }
}
