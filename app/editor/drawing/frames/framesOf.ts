import type { LedSize } from '../../../base/leds';
import type { AnimationOf } from '../../../panel/animations/animations';
import { fitted } from '../../../panel/animations/fitted';
import { boardPixels, type GraffitiBoard, newBoard } from '../../../panel/animations/graffiti';

/** Two ways to keep drawings that follow each other: with all their lines, or as they look. */
export type FrameNames = 'Pixel Art' | 'Frame-by-frame';
export type FrameAnimation = AnimationOf<FrameNames>;

const known = new WeakMap<Uint32Array, GraffitiBoard>();

/** A picture as a board without lines: always the same one, which needn't be drawn anew. */
export function boardOf(picture: Uint32Array, { width, height }: LedSize): GraffitiBoard {
  const board = known.get(picture) ?? { ...newBoard(width, height), picture };
  known.set(picture, board);
  return board;
}

export function framesOf(animation: FrameAnimation, panel: LedSize): readonly GraffitiBoard[] {
  if (animation.name === 'Pixel Art') return animation.parameters.boards;
  const { frames, width = panel.width, height = panel.height } = animation.parameters;
  return frames.map((picture) => boardOf(picture, { width, height }));
}

const isUntouched = ({ strokes, picture, columns, rows }: GraffitiBoard) =>
  strokes.length === 0 && picture.length === columns * rows;

/**
 * The settings that hold these frames. Pictures all have one size: that of the panel, as soon as one of them was
 * made for it.
 */
export function settingsOf(
  animation: FrameAnimation,
  boards: readonly GraffitiBoard[],
  panel: LedSize,
): Partial<FrameAnimation['parameters']> {
  if (animation.name === 'Pixel Art') return { boards };
  const sizes = boards.map(({ columns, rows }) => ({ width: columns, height: rows }));
  const isForPanel = sizes.some(
    ({ width, height }) => width === panel.width && height === panel.height,
  );
  const { width, height } = (!isForPanel && sizes[0]) || panel;
  const size = { width, height };
  const frames = boards.map((board, place) =>
    fitted(isUntouched(board) ? board.picture : boardPixels(board), sizes[place] ?? size, size),
  );
  return { frames, ...size };
}
