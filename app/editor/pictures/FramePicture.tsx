import type { LedSize } from '../../base/leds';
import { BoardPicture } from '../drawing/frames/BoardPicture';
import { boardOf } from '../drawing/frames/framesOf';

/** One frame as its panel shows it. */
export const FramePicture = ({ frame, ...size }: { frame: Uint32Array } & LedSize) => (
  <BoardPicture board={boardOf(frame, size)} />
);
