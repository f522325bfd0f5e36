import type { ClipParams } from '../../documents/parameters';
import { fittedFrames } from '../fitted';
import type { Kind } from '../Kind';

/** What a GIF or a video shows, from its beginning over and over. */
export const clip: Kind<ClipParams> = (parameters, size) => {
  const frames = fittedFrames(parameters.frames, parameters, size);
  return (pixels, frame) => {
    const shown = frames[Math.floor(2 * parameters.speed * frame) % frames.length];
    if (shown) pixels.set(shown);
    else pixels.fill(0);
  };
};

export const clipCycle = ({ frames, speed }: ClipParams): number =>
  speed > 0 ? Math.max(1, Math.ceil(frames.length / (2 * speed))) : 1;
