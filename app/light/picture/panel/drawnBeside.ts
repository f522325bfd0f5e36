import type { LedSize } from '../../../base/leds';
import { sharedTime } from '../../../common/canvas/Drawing';
import type { EffectDocument } from '../../../panel/documents/EffectDocument';
import type { FrameRenderer } from '../../../panel/output/FrameRenderer';
import { RECORDED_RATE } from '../../../panel/output/recordScene';
import { liveWorkshop } from '../workshop';

/** The document that the worker has. */
let drawn: EffectDocument | undefined;
/** What the worker hasn't heard yet. */
let spectrum: readonly number[] | undefined;

/** Effects that follow the music show this sound in the next frames. */
export function hearForFrames(heard: readonly number[]): void {
  spectrum = heard;
}

/**
 * Draws the frames of a document for a light, beside the page: no finger waits for them. They are those that the
 * pictures on the page show at the same moment or, for recordings, all from the first, as fast as a light plays them.
 */
export function drawnBeside(
  document: EffectDocument,
  { width, height }: LedSize,
  moments: 'live' | 'recorded',
): FrameRenderer {
  return {
    async draw(frame, pixels) {
      const time = moments === 'live' ? sharedTime() : frame / RECORDED_RATE;
      const news = drawn === document ? undefined : document;
      drawn = document;
      try {
        const order = { document: news, width, height, time, spectrum };
        spectrum = undefined;
        pixels.set(await liveWorkshop.do('frame', order));
      } catch (error) {
        // The next worker knows nothing yet.
        drawn = undefined;
        throw error;
      }
    },
  };
}
