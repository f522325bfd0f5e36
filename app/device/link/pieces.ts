/**
 * Cuts incoming chunks of whatever size into pieces of one length.
 */
export type ByteSource = AsyncIterable<Uint8Array> | Iterable<Uint8Array>;

export type TransferProgress = (sentBytes: number, totalBytes: number) => void;

/** Cuts a stream into pieces of one length; the last may be shorter. */
export async function* inPieces(source: ByteSource, length: number): AsyncGenerator<Uint8Array> {
  let piece = new Uint8Array(length);
  let filled = 0;
  for await (const bytes of source) {
    let taken = 0;
    while (taken < bytes.length) {
      // With length 4, 3 bytes filled and a chunk of 6, the parts are 1, 4 and 1 bytes.
      const part = bytes.subarray(taken, taken + length - filled);
      piece.set(part, filled);
      filled += part.length;
      taken += part.length;
      if (filled < length) continue;
      yield piece;
      // A new buffer, because the receiver may still hold the last piece.
      piece = new Uint8Array(length);
      filled = 0;
    }
  }
  if (filled > 0) yield piece.subarray(0, filled);
}
