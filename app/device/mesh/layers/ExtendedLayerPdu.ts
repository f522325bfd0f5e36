/** What one layer hands to the next: its own part, and beside it what all layers need to know of the message. */
export interface ExtendedLayerPdu<Pdu> {
  readonly pdu: Pdu;
  readonly src: number;
  readonly dst: number;
  readonly ivIndex: number;
  /** How many lights may still pass it on. */
  readonly ttl: number;
  /** For a message in segments, the number of the first segment. */
  readonly seq: number;
}

export const isUnicast = (address: number) => address > 0 && address < 0x8000;
