/** What one layer hands to the next, with all that travels beside it. */
export interface ExtendedLayerPdu<Pdu> {
  readonly pdu: Pdu;
  readonly src: number;
  readonly dst: number;
  readonly ivIndex: number;
  /** How many lights may still pass it on. */
  readonly ttl: number;
  /** Of a message in segments, that of the first one. */
  readonly seq: number;
}

export const isUnicast = (address: number) => address > 0 && address < 0x8000;
