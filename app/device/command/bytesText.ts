/** Bytes as log lines show them: "[1, 2, 255]". */
export function bytesText(values: ArrayLike<number>): string {
  return `[${Array.from(values).join(', ')}]`;
}

/** Packets as they leave: "[[0x01, 0x02], [0xff]]". */
export function packetsText(packets: readonly Uint8Array[]): string {
  const texts = packets.map((packet) => {
    const bytes = Array.from(packet, (byte) => `0x${byte.toString(16).padStart(2, '0')}`);
    return `[${bytes.join(', ')}]`;
  });
  return `[${texts.join(', ')}]`;
}

export const HIDDEN_BYTES = '[***]';
