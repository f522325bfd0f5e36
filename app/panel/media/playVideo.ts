import type { LedSize } from '../../base/leds';
import type { TellProgress } from '../../base/Workshop';
import { unlessAborted } from '../../base/waiting';
import type { Clip } from './Clip';
import type { Picture } from './ledColors';
import { MediaException } from './MediaProblem';
import { clipOf, videoTimes } from './videoFrames';

/** Later than any end: a recording without a duration learns it by looking there. */
const FAR = 1e7;

/**
 * For browsers that play a video but hand out no frames: looks at one moment after the other. Only a
 * page can do it, and it takes longer.
 */
export async function playVideo(
  file: Blob,
  panel: LedSize,
  tell: TellProgress,
  signal: AbortSignal,
): Promise<Clip> {
  const video = document.createElement('video');
  const address = URL.createObjectURL(file);
  const follow = (name: string) =>
    unlessAborted(
      signal,
      new Promise<void>((resolve, reject) => {
        video.addEventListener(name, () => resolve(), { once: true });
        video.addEventListener('error', () => reject(new MediaException('unreadable')), {
          once: true,
        });
      }),
    );
  const lookAt = (time: number) => {
    const arrived = follow('seeked');
    video.currentTime = time;
    return arrived;
  };
  try {
    // iPhones load nothing otherwise.
    Object.assign(video, { muted: true, playsInline: true, preload: 'auto' });
    const loaded = follow('loadeddata');
    video.src = address;
    // Nor have they a picture of a video that nobody has played yet.
    video.play().catch(() => undefined);
    await loaded;
    video.pause();
    const { videoWidth: width, videoHeight: height } = video;
    // Browsers play the sound of a video whose pictures they can't read.
    if (width === 0) throw new MediaException('unreadable');
    if (!Number.isFinite(video.duration)) await lookAt(FAR);
    const seconds = Number.isFinite(video.duration) ? video.duration : video.currentTime;
    const facts = { width, height, seconds, framesPerSecond: undefined };
    const { times, framesPerSecond } = videoTimes(facts, panel);
    const pictures = (async function* (): AsyncGenerator<Picture> {
      for (const time of times) {
        await lookAt(time);
        yield { image: video, width, height };
      }
    })();
    const clip = await clipOf(pictures, { panel, count: times.length, framesPerSecond }, tell);
    signal.throwIfAborted();
    return clip;
  } finally {
    video.removeAttribute('src');
    video.load();
    URL.revokeObjectURL(address);
  }
}
