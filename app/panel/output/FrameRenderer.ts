/** Draws what people have made for a panel, in the page itself or elsewhere. */
export interface FrameRenderer {
  /**
   * Writes a frame, 25 of which are a second: red, green and blue of each cell, row by row. Frames
   * are asked for in rising order; some may be left out.
   */
  draw(frame: number, pixels: Uint8Array): void | Promise<void>;
}
