/*
 * Turns the bytes of a GIF into a clip of panel-sized frames. The points of all pictures are added
 * up first, so that too large an animation is turned down before any is unpacked. Pictures then
 * come one by one from the browser's decoder or, without one, from `readGif`. Each is painted
 * before the next is asked for, because its image is closed or painted over after that.
 */
import { clamp } from '../../base/interpolation';
import type { LedSize } from '../../base/leds';
import type { TellProgress } from '../../base/Workshop';
import { type Clip, MOST_FRAMES_PER_SECOND } from './Clip';
import { ledPainter, type Picture } from './ledColors';
import { MediaException } from './MediaProblem';
import { pointsInGif, readGif } from './readGif';

/** Of all frames: some seconds of work. */
const MOST_POINTS = 2 ** 31;

interface Shown extends Picture {
  /** How long, in seconds. */
  readonly seconds: number;
  /** How much of the file has been read, from 0 to 1. */
  readonly done: number;
}

export interface FrameLimits {
  readonly least: number;
  readonly most: number;
}

/** Each picture of a GIF becomes one frame, however long it is shown. */
export async function readAnimation(
  file: Blob,
  panel: LedSize,
  { least, most }: FrameLimits,
  tell: TellProgress,
): Promise<Clip> {
  const paint = ledPainter(panel);
  const frames: Uint32Array[] = [];
  let seconds = 0;
  const bytes = new Uint8Array(await file.arrayBuffer());
  if (pointsInGif(bytes) > MOST_POINTS) throw new MediaException('pictureTooLarge');
  const pictures = typeof ImageDecoder === 'undefined' ? unpacked(bytes) : decoded(bytes, { most });
  for await (const shown of pictures) {
    // Only `decoded` knows the count beforehand; `unpacked` is stopped here, at picture `most +
    // 1`.
    if (frames.length === most) throw new MediaException('frameCount');
    frames.push(paint(shown));
    seconds += shown.seconds;
    tell(shown.done);
  }
  // Comes before the check for `least`, so that no pictures at all count as unreadable.
  if (frames.length === 0) throw new MediaException('unreadable');
  if (frames.length < least) throw new MediaException('frameCount');
  // One rate stands for all durations: 20 pictures in 2 seconds give 10. Three in 9 seconds round
  // to 0, which becomes 1.
  const rate = Math.round(frames.length / seconds);
  return { ...panel, frames, framesPerSecond: clamp(rate, 1, MOST_FRAMES_PER_SECOND) };
}

async function* decoded(data: Uint8Array, { most }: { most: number }): AsyncGenerator<Shown> {
  const decoder = new ImageDecoder({ data, type: 'image/gif' });
  try {
    await Promise.all([decoder.tracks.ready, decoder.completed]);
    const count = decoder.tracks.selectedTrack?.frameCount ?? 0;
    if (count > most) throw new MediaException('frameCount');
    for (let frameIndex = 0; frameIndex < count; frameIndex += 1) {
      // Of a file that was cut off, the frames that it has.
      const result = await decoder.decode({ frameIndex }).catch(() => undefined);
      if (!result?.complete) return;
      const { image } = result;
      const { displayWidth: width, displayHeight: height, duration } = image;
      // Microseconds: 40000 become 0.04. A missing or zero duration counts as 0.1.
      const seconds = (duration ?? 0) / 1e6 || 0.1;
      try {
        yield { image, width, height, seconds, done: (frameIndex + 1) / count };
      } finally {
        // Also runs when the caller's loop ends early by an exception.
        image.close();
      }
    }
  } finally {
    decoder.close();
  }
}

async function* unpacked(bytes: Uint8Array): AsyncGenerator<Shown> {
  const canvas = new OffscreenCanvas(1, 1);
  for (const { pixels, width, height, ...rest } of readGif(bytes)) {
    // Setting the size also empties the one canvas that all pictures share.
    Object.assign(canvas, { width, height });
    canvas.getContext('2d')?.putImageData(new ImageData(pixels, width, height), 0, 0);
    yield { ...rest, image: canvas, width, height };
  }
}
