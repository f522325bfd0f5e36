import { clamp } from '../../base/interpolation';
import type { LedSize } from '../../base/leds';
import type { TellProgress } from '../../base/Workshop';
import { type Clip, MOST_FRAMES_PER_SECOND, mostFrames } from './Clip';
import { ledPainter, type Picture } from './ledColors';
import { MediaException } from './MediaProblem';

export const MOST_SECONDS = 90;
/** Phones store a video that stands upright lying or standing. */
const LONGEST_SIDE = 1920;
const SHORTEST_SIDE = 1080;

export interface VideoFacts extends LedSize {
  /** Nothing if it doesn't say. */
  readonly seconds: number | undefined;
  readonly framesPerSecond: number | undefined;
}

/** When to look at a video, in seconds. Throws if the app doesn't take it. */
export function videoTimes(
  { width, height, seconds = 0, framesPerSecond }: VideoFacts,
  panel: LedSize,
): { times: number[]; framesPerSecond: number } {
  if (Math.ceil(seconds) > MOST_SECONDS) throw new MediaException('tooLong');
  if (Math.max(width, height) > LONGEST_SIDE || Math.min(width, height) > SHORTEST_SIDE) {
    throw new MediaException('tooManyPixels');
  }
  const most = mostFrames(panel);
  const wanted = clamp(Math.round(framesPerSecond ?? 30), 1, MOST_FRAMES_PER_SECOND);
  // A large panel gets fewer frames, and the whole video all the same.
  const rate = seconds > 0 ? Math.min(wanted, Math.max(1, Math.floor(most / seconds))) : wanted;
  const count = Math.min(Math.max(1, Math.floor(seconds * rate)), most);
  return {
    times: Array.from({ length: count }, (_, frame) => frame / rate),
    framesPerSecond: rate,
  };
}

export async function clipOf(
  pictures: AsyncIterable<Picture | undefined>,
  { panel, count, framesPerSecond }: { panel: LedSize; count: number; framesPerSecond: number },
  tell: TellProgress,
): Promise<Clip> {
  const paint = ledPainter(panel);
  const frames: Uint32Array[] = [];
  try {
    for await (const picture of pictures) {
      if (picture) frames.push(paint(picture));
      tell(frames.length / count);
    }
  } catch (error) {
    // Of a file that was cut off, the frames that it has.
    if (frames.length === 0) throw error;
  }
  if (frames.length === 0) throw new MediaException('unreadable');
  return { ...panel, frames, framesPerSecond };
}
