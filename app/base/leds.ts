/** How many lights a panel has. */
export interface LedSize {
  readonly width: number;
  readonly height: number;
}

/** What all lights of a panel show: three bytes (red, green, blue) each, row by row from the top. */
export interface LedFrame extends LedSize {
  readonly pixels: Uint8Array;
}

/**
 * Writes the frame of a document at a moment, in seconds, into `pixels`, all of them. The same
 * document, size and time always give the same frame, whatever was drawn before: pictures, live frames
 * and recordings ask for moments in an order of their own.
 */
export type Engine<Document> = (
  document: Document,
  size: LedSize,
  time: number,
  pixels: Uint8Array,
) => void;

export const newFrame = ({ width, height }: LedSize): LedFrame => ({
  width,
  height,
  pixels: new Uint8Array(width * height * 3),
});
