import { type Engine, type LedFrame, type LedSize, newFrame } from '../../base/leds';
import type { Drawing } from '../canvas/Drawing';
import { type Closeness, paintLeds } from './paintLeds';

/** A document, and the panel that shows it. */
export interface OnLeds<Document> extends LedSize {
  document: Document;
  closeness?: Closeness;
  /** Where lights are, if not everywhere: `lightsIn` finds them. */
  lights?: Int32Array | undefined;
}

/** What a picture shows, and the memory in which its next frame is made. */
interface Frames {
  shown: LedFrame;
  next: LedFrame;
  version: number;
  time?: number;
}

/**
 * A panel that shows what an engine makes of a document. It is painted only when a light looks
 * different: many effects stand still for a while, and painting takes longer than the frame itself.
 */
export function onLeds<Document>(engine: Engine<Document>): Drawing<OnLeds<Document>> {
  const known = new WeakMap<OnLeds<Document>, Frames>();

  function framesAt(leds: OnLeds<Document>, time: number): Frames {
    const frames: Frames = known.get(leds) ?? {
      shown: newFrame(leds),
      next: newFrame(leds),
      version: 0,
    };
    known.set(leds, frames);
    // A picture is asked for its version first, then painted.
    if (frames.time === time) return frames;
    frames.time = time;
    const { shown, next } = frames;
    engine(leds.document, leds, time, next.pixels);
    if (next.pixels.some((level, at) => level !== shown.pixels[at])) {
      Object.assign(frames, { shown: next, next: shown, version: frames.version + 1 });
    }
    return frames;
  }

  return {
    version: (leds, time) => framesAt(leds, time).version,
    paint(context, size, leds, time) {
      const { closeness, lights } = leds;
      paintLeds(context, size, { ...framesAt(leds, time).shown, closeness, lights });
    },
  };
}
