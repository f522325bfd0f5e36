/*
 * Shows a list of drawings in turn, each for the same number of frames. They are painted and
 * fitted to the panel when the animation begins, so a frame is just a copy.
 */
import type { LedSize } from '../../../base/leds';
import { fitted } from '../fitted';
import { boardPixels, type GraffitiBoard, graffitiBoard } from '../graffiti';
import { type Begin, kind } from '../Kind';
import { fields, list, or, real, type ValueOf } from '../stored';

const stored = fields({
  boards: or<readonly GraffitiBoard[]>([], list(graffitiBoard)),
  speed: or(0.5, real),
});
type PixelArtParams = ValueOf<typeof stored>;

/** How long each drawing stays. */
export const framesPerBoard = (speed: number) => Math.floor(10 / (2 * Math.max(0.01, speed))) + 1;

export const boardFrames = (boards: readonly GraffitiBoard[], size: LedSize) =>
  boards.map((board) =>
    fitted(boardPixels(board), { width: board.columns, height: board.rows }, size),
  );

/** Drawings, one after the other. */
const begin: Begin<PixelArtParams> = ({ boards, speed }, size) => {
  const drawings = boardFrames(boards, size);
  return (pixels, frame) => {
    // At speed 0.5 a drawing has 11 frames, but the + 1 ends the very first at frame 10. Without
    // drawings the remainder is NaN, nothing is found, and the panel goes black.
    const shown = drawings[Math.floor((frame + 1) / framesPerBoard(speed)) % drawings.length];
    if (shown) pixels.set(shown);
    else pixels.fill(0);
  };
};

const cycle = ({ boards, speed }: PixelArtParams): number =>
  Math.max(1, boards.length) * framesPerBoard(speed);

export const pixelArt = kind({ stored, first: { boards: [], speed: 0.5 }, begin, cycle });
