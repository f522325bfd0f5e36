import { Emitter } from '../../../base/Emitter';
import type { Listener, Unsubscribe } from '../../../base/events';
import { logDebug } from '../../../base/log';
import { type ProxyPdu, ProxyPduReader, splitProxyPdu } from '../layers/proxy';

/** A link to one light, which carries packets of a certain size. */
export interface PacketLink {
  readonly maxPacketSize: number;
  send(packets: readonly Uint8Array[], pauseMs: number): Promise<void>;
  onPacket(listener: Listener<Uint8Array>): Unsubscribe;
}

/** A light needs that long to pass on a packet. */
const PAUSE_MS = 80;

/** Carries messages of any length to and from the light by which the phone takes part in the mesh. */
export class ProxyBearer {
  readonly #link: PacketLink;
  readonly #reader = new ProxyPduReader();
  readonly #pdus = new Emitter<ProxyPdu>();
  readonly onProxyPdu = this.#pdus.on.bind(this.#pdus);
  readonly close: Unsubscribe;

  constructor(link: PacketLink) {
    this.#link = link;
    this.close = link.onPacket((packet) => this.#take(packet));
  }

  async sendProxyPdu(pdu: ProxyPdu): Promise<void> {
    const packets = splitProxyPdu(pdu, this.#link.maxPacketSize);
    await this.#link.send(packets, packets.length > 1 ? 0 : PAUSE_MS);
  }

  #take(packet: Uint8Array): void {
    try {
      const pdu = this.#reader.take(packet);
      if (pdu) this.#pdus.emit(pdu);
    } catch (error) {
      logDebug('Bearer', `left out: ${error}`);
    }
  }
}
