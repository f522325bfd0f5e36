/*
 * Fits the stored pictures to the panel once, then copies the one that is due into each frame,
 * starting over after the last.
 */
import { fittedFrames } from '../fitted';
import { type Begin, kind, picturesBefore } from '../Kind';
import { fields, or, real, type ValueOf } from '../stored';
import { pictures } from './pictures';

const stored = fields({ ...pictures, speed: or(0.5, real) });
type ClipParams = ValueOf<typeof stored>;

/** What a GIF or a video shows, from its beginning over and over. */
const begin: Begin<ClipParams> = (parameters, size) => {
  const frames = fittedFrames(parameters.frames, parameters, size);
  return (pixels, frame) => {
    // Without pictures, the remainder by 0 is NaN, which finds nothing, and the panel goes dark.
    const shown = frames[picturesBefore(frame, 2 * parameters.speed) % frames.length];
    if (shown) pixels.set(shown);
    else pixels.fill(0);
  };
};

/**
 * Two pictures per frame at speed 1: 10 pictures at 0.25 last 20 frames.
 */
const cycle = ({ frames, speed }: ClipParams): number =>
  speed > 0 ? frames.length / (2 * speed) : 1;

export const clip = kind({
  stored,
  first: { frames: [], width: 0, height: 0, speed: 0.5 },
  begin,
  cycle,
});
