import type { LedSize } from '../../base/leds';
import { type GraffitiBoard, newBoard } from '../../panel/documents/graffiti';
import { BoardPicture } from '../drawing/frames/BoardPicture';

const known = new WeakMap<Uint32Array, GraffitiBoard>();

/** One frame as its panel shows it. */
export function FramePicture({ frame, width, height }: { frame: Uint32Array } & LedSize) {
  const board = known.get(frame) ?? { ...newBoard(width, height), picture: frame };
  known.set(frame, board);
  return <BoardPicture board={board} />;
}
