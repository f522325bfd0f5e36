import { enumeration, type MemberOf } from '../../../base/enumeration';

/** What goes over the link between the phone and one light. */
export const ProxyPduType = enumeration('ProxyPduType', {
  network: 0,
  meshBeacon: 1,
  proxyConfiguration: 2,
  provisioning: 3,
});
export type ProxyPduType = MemberOf<typeof ProxyPduType>;

export interface ProxyPdu {
  readonly type: ProxyPduType;
  readonly data: Uint8Array;
}

/** Which part of a message a packet holds. */
const Sar = enumeration('Sar', { completed: 0, start: 1, continuation: 2, end: 3 });

/** Cuts a message into packets of at most that size. */
export function splitProxyPdu({ type, data }: ProxyPdu, maxPduSize: number): Uint8Array[] {
  const length = maxPduSize - 1;
  const count = Math.max(1, Math.ceil(data.length / length));
  return Array.from({ length: count }, (_, index) => {
    const part = data.subarray(index * length, (index + 1) * length);
    const packet = new Uint8Array(1 + part.length);
    packet[0] = (Sar.codeOf(placeOf(index, count)) << 6) | ProxyPduType.codeOf(type);
    packet.set(part, 1);
    return packet;
  });
}

function placeOf(index: number, count: number) {
  if (count === 1) return 'completed';
  if (index === 0) return 'start';
  return index === count - 1 ? 'end' : 'continuation';
}

/** No light sends more. A longer message could only be there to fill the memory. */
const LONGEST = 1024;

/** Joins the packets of each message again. */
export class ProxyPduReader {
  #type: ProxyPduType | undefined;
  #parts: number[] = [];

  /** Gives the message that this packet completes, if it does. Throws for what is no packet at all. */
  take(packet: Uint8Array): ProxyPdu | undefined {
    const [first = 0] = packet;
    const type = ProxyPduType.fromCode(first & 0x3f);
    if (packet.length < 2 || !type) throw new TypeError('Invalid proxy pdu.');
    const place = Sar.fromCode(first >> 6);
    const data = packet.slice(1);
    if (place === 'completed') return { type, data };
    if (place === 'start') {
      this.#type = type;
      this.#parts = [...data];
      return undefined;
    }
    // Without its beginning, a message is of no use.
    if (type !== this.#type || this.#parts.length + data.length > LONGEST) return undefined;
    this.#parts.push(...data);
    if (place !== 'end') return undefined;
    this.#type = undefined;
    return { type, data: Uint8Array.from(this.#parts.splice(0)) };
  }
}
