import { enumeration } from '../../../base/enumeration';
import { clamp } from '../../../base/interpolation';
import type { LedSize } from '../../../base/leds';
import { fittedFrames } from '../fitted';
import { type Begin, FRAMES_PER_SECOND, kind, type Pixels, picturesBefore } from '../Kind';
import {
  bool,
  codeOr,
  fields,
  list,
  number,
  or,
  perhaps,
  pixels,
  real,
  type ValueOf,
} from '../stored';
import { pictures } from './pictures';

/** How one picture takes the place of another. */
export const SlideTransition = enumeration('SlideTransition', {
  none: 0,
  slideLeft: 3,
  slideRight: 4,
  slideUp: 1,
  slideDown: 2,
});

const storedFrames = fields({
  /** Each row by row. */
  frames: list(pixels),
  width: perhaps(number),
  height: perhaps(number),
  speed: or(0.5, real),
  animation: or('none', codeOr('none', SlideTransition)),
  /** How long each frame stays, in seconds. */
  duration: perhaps(number),
  /** Whether a frame leaves before the next one comes. */
  interval: or(false, bool),
});

const storedImages = fields({
  ...pictures,
  animation: or('slideLeft', codeOr('none', SlideTransition)),
  /** How long each picture stays, in seconds. */
  duration: or(3, number),
  /** Whether a picture leaves before the next one comes. */
  interval: or(false, bool),
  speed: or(0.25, real),
});

/** In seconds. */
const LONGEST = 3600;

export type Slides = ValueOf<typeof storedFrames> | ValueOf<typeof storedImages>;

/** Which picture moves where. */
interface Progress {
  /** The picture that leaves, or comes, or stays. */
  picture: number;
  phase: 'entering' | 'exiting' | 'static';
  /** How far it has moved, in lights. */
  position: number;
  waited: number;
}

/** In lights a frame; nothing stands still for ever. */
const stepOf = ({ speed }: Slides) => 2 * Math.max(0.01, speed);

const spanOf = ({ animation }: Slides, { width, height }: LedSize) =>
  animation === 'slideLeft' || animation === 'slideRight' ? width : height;

/** Pictures that follow each other without a gap come in while the one before leaves. */
const firstProgress = ({ frames, interval, animation }: Slides): Progress => ({
  picture: interval || animation === 'none' ? 0 : Math.max(0, frames.length - 1),
  phase: interval ? 'entering' : 'exiting',
  position: 0,
  waited: 0,
});

/** Carries out what happens after a frame, and tells whether it was the last one of a picture. */
function moveOn(progress: Progress, slides: Slides, span: number): boolean {
  const { animation, interval } = slides;
  const hold = clamp(slides.duration ?? 0, 0, LONGEST) * FRAMES_PER_SECOND;
  if (animation === 'none' || progress.phase === 'static') {
    progress.waited += 1;
    if (progress.waited < hold) return false;
    return begin(progress, slides, 'exiting', animation === 'none' || !interval);
  }
  progress.position += stepOf(slides);
  if (Math.round(progress.position) <= span) return false;
  if (progress.phase === 'exiting' && interval) return begin(progress, slides, 'entering', true);
  return begin(progress, slides, hold >= 1 ? 'static' : 'exiting', hold < 1 && !interval);
}

/** Gives back whether it is the next picture's turn. */
function begin(
  progress: Progress,
  slides: Slides,
  phase: Progress['phase'],
  isNext: boolean,
): boolean {
  if (isNext) progress.picture = (progress.picture + 1) % slides.frames.length;
  progress.phase = phase;
  progress.position = stepOf(slides);
  progress.waited = 0;
  return isNext;
}

/** Pictures without a time of their own just change: at full speed with each frame. */
const flipsPerFrame = ({ speed }: Slides) => clamp(speed, 0.01, 1);

const isFlipped = (slides: Slides, canFlip: boolean) =>
  canFlip && slides.animation === 'none' && slides.duration === undefined;

/** Pictures that stay for a while and push each other away. */
const slideShow =
  (canFlip: boolean): Begin<Slides> =>
  (slides, size) => {
    const { width, height } = size;
    const pictures = fittedFrames(slides.frames, slides, size);
    const count = pictures.length;
    const { animation, interval } = slides;
    const isAcross = animation === 'slideLeft' || animation === 'slideRight';
    const way = animation === 'slideLeft' || animation === 'slideUp' ? 1 : -1;
    const span = spanOf(slides, size);
    const progress = firstProgress(slides);
    let moved = 0;

    /** One picture has moved by so many lights; behind it comes another, or nothing. */
    const slide = (pixels: Pixels, shown: Pixels, following: Pixels | undefined) => {
      const shift =
        way * (Math.round(progress.position) - (progress.phase === 'entering' ? span : 0));
      for (let row = 0, at = 0; row < height; row += 1) {
        for (let column = 0; column < width; column += 1, at += 1) {
          const place = (isAcross ? column : row) + shift;
          const from = place >= 0 && place < span ? shown : following;
          const inside = (place + span) % span;
          const source = isAcross ? row * width + inside : inside * width + column;
          pixels[at] = from ? (from[source] as number) : 0;
        }
      }
    };

    return (pixels, frame) => {
      if (count === 0) {
        pixels.fill(0);
        return;
      }
      if (isFlipped(slides, canFlip)) {
        pixels.set(pictures[picturesBefore(frame, flipsPerFrame(slides)) % count] as Pixels);
        return;
      }
      for (; moved < frame; moved += 1) moveOn(progress, slides, span);
      const shown = pictures[progress.picture] as Pixels;
      const following = interval ? undefined : pictures[(progress.picture + 1) % count];
      if (animation === 'none') pixels.set(shown);
      // Without a gap, the following picture has just come in. It stays exactly in its place.
      else if (progress.phase === 'static') pixels.set(following ?? shown);
      else slide(pixels, shown, following);
    };
  };

/** Frames until a picture has come in. */
const best = (slides: Slides, size: LedSize): number =>
  slides.animation === 'none' ? 0 : Math.round(spanOf(slides, size) / stepOf(slides));

/** Frames until the first one comes again, counted by showing them all. */
const slideShowCycle =
  (canFlip: boolean) =>
  (slides: Slides, size: LedSize): number => {
    const count = slides.frames.length;
    if (count === 0) return 1;
    if (isFlipped(slides, canFlip)) return count / flipsPerFrame(slides);
    const progress = firstProgress(slides);
    const span = spanOf(slides, size);
    let frames = 0;
    for (let shown = 0; shown < count; frames += 1) {
      if (moveOn(progress, slides, span)) shown += 1;
    }
    return frames;
  };

export const frameByFrame = kind({
  stored: storedFrames,
  first: {
    frames: [],
    width: undefined,
    height: undefined,
    speed: 0.5,
    animation: 'none',
    duration: undefined,
    interval: false,
  },
  begin: slideShow(true),
  cycle: slideShowCycle(true),
  best,
});

export const images = kind({
  stored: storedImages,
  first: {
    frames: [],
    width: 0,
    height: 0,
    animation: 'slideLeft',
    duration: 3,
    interval: false,
    speed: 0.25,
  },
  begin: slideShow(false),
  cycle: slideShowCycle(false),
  best,
});
