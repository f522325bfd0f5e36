/*
 * Fits the boards to the panel once, when playing begins, and then copies one of the drawings for
 * each frame. The same duration per board sets the pace and the length of a round.
 */
import type { LedSize } from '../../../base/leds';
import { boardPixels, type GraffitiBoard } from '../../documents/graffiti';
import type { PixelArtParams } from '../../documents/parameters';
import { fitted } from '../fitted';
import type { Kind } from '../Kind';

/** How long each drawing stays. */
export const framesPerBoard = (speed: number) => Math.floor(10 / (2 * Math.max(0.01, speed))) + 1;

export const boardFrames = (boards: readonly GraffitiBoard[], size: LedSize) =>
  boards.map((board) =>
    fitted(boardPixels(board), { width: board.columns, height: board.rows }, size),
  );

/** Drawings, one after the other. */
export const pixelArt: Kind<PixelArtParams> = ({ boards, speed }, size) => {
  const drawings = boardFrames(boards, size);
  return (pixels, frame) => {
    // At speed 0.5 a board has 11 frames. Because of the + 1, the second drawing comes at frame
    // 10. Without boards the index is NaN, and the panel stays dark.
    const shown = drawings[Math.floor((frame + 1) / framesPerBoard(speed)) % drawings.length];
    if (shown) pixels.set(shown);
    else pixels.fill(0);
  };
};

export const pixelArtCycle = ({ boards, speed }: PixelArtParams): number =>
  Math.max(1, boards.length) * framesPerBoard(speed);
