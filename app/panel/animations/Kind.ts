import type { LedSize } from '../../base/leds';
import type { Chance } from './chance';
import type { Stored } from './stored';

/**
 * The colors that a layer shows, row by row. Only their lower 24 bits count, so that frames of documents
 * can be copied as they are. It keeps its content from frame to frame.
 */
export type Pixels = Uint32Array;

/** Sixteen levels or so from low to high; nothing while there is no sound. */
export type Spectrum = readonly number[];

/** Nothing where there are no canvases. */
export type NewCanvas = (
  width: number,
  height: number,
) => OffscreenCanvas | HTMLCanvasElement | undefined;

export const offscreen: NewCanvas = (width, height) =>
  typeof OffscreenCanvas === 'undefined' ? undefined : new OffscreenCanvas(width, height);

export const FRAMES_PER_SECOND = 25;

/** All that an animation may know besides its own parameters. */
export interface Stage extends LedSize {
  readonly chance: Chance;
  readonly spectrum: () => Spectrum | undefined;
  /** For letters; all else is drawn without. */
  readonly newCanvas: NewCanvas;
}

/** Draws one frame. Their numbers rise, but some may be left out. */
export type Draw = (pixels: Pixels, frame: number) => void;

/** Makes all that stays the same while an animation runs, so that frames need no memory. */
export type Begin<Parameters> = (parameters: Parameters, stage: Stage) => Draw;

/** All about a kind of animation, but what people see of its settings. */
export interface Kind<Parameters> {
  /** How files hold its settings. */
  readonly stored: Stored<Parameters>;
  /** The settings of an animation that somebody has just chosen. */
  readonly first: Parameters;
  readonly begin: Begin<Parameters>;
  /** How many frames it takes until all begins anew, which may be between two of them. */
  readonly cycle: (parameters: Parameters, stage: Stage) => number;
  /** The frame that shows best what it is, where that isn't just any. */
  readonly best?: (parameters: Parameters, stage: Stage) => number;
  /** What else changes when somebody changes these settings. */
  readonly along?: (parameters: Parameters, changes: Partial<Parameters>) => Partial<Parameters>;
}

/** Chance never begins anew: so much of it makes a recording that nobody gets tired of at once. */
const ENDLESS = 120;

type WithoutCycle<Parameters> = Omit<Kind<Parameters>, 'cycle'> & Partial<Kind<Parameters>>;

/** Without a cycle, it goes on by chance. */
export const kind = <Parameters>(
  all: Pick<Kind<Parameters>, 'stored'> & NoInfer<WithoutCycle<Parameters>>,
): Kind<Parameters> => ({ cycle: () => ENDLESS, ...all });

/**
 * Where pictures begin that are asked for a step: up to `memory` steps more than that before, so that most begin at the
 * same one. After `memory` steps, nobody can tell what was before.
 */
export const sinceStep = (memory: number) => (step: number) =>
  (Math.floor(step / memory) - 1) * memory;

/**
 * For pictures that grow out of the one before: draws those that were left out as well. Such pictures have no
 * beginning, or a panel that repeats a recording would go dark each time. Two of the same effect look alike,
 * whenever each has begun: the one on the page, and what the panel is sent. `firstOf` tells where to begin for
 * a step.
 */
export function chained<Parameters>(
  begin: (parameters: Parameters, stage: Stage) => (pixels: Pixels, step: number) => void,
  framesOf: (parameters: Parameters) => number = () => 1,
  firstOf = sinceStep(60),
): Begin<Parameters> {
  return (parameters, stage) => {
    const frames = framesOf(parameters);
    let draw: ReturnType<typeof begin> = () => undefined;
    let done = Number.NEGATIVE_INFINITY;
    return (pixels, frame) => {
      const steps = Math.floor((frame + 1) / frames);
      const first = firstOf(steps - 1);
      if (done < first) {
        done = first;
        stage.chance.turnTo(done);
        draw = begin(parameters, stage);
        pixels.fill(0);
      }
      for (; done < steps; done += 1) {
        stage.chance.turnTo(done);
        draw(pixels, done);
      }
    };
  };
}

/** How many frames go by for each step of the slower animations: 1 at full speed, 10 at none. */
export const framesPerStep = ({ speed }: { readonly speed: number }): number =>
  Math.min(10, Math.max(1, Math.floor((1 - speed) * 10) + 1));

/** A product of fractions may be too small by this part of a picture. */
const ROUNDING = 1e-6;

/** How many pictures have gone by at a frame, if each frame of the panel has so many of them or a part of one. */
export const picturesBefore = (frame: number, perFrame: number): number =>
  Math.floor(frame * perFrame + ROUNDING);

/** How many frames one round has that ends after `length` frames. */
export const framesOfRound = (length: number): number => Math.max(1, Math.ceil(length - ROUNDING));

/**
 * How many frames a light repeats of what begins anew after `length` frames: so many that the light is as fast as the
 * page. Each round alone would take up to a frame longer.
 */
export function framesOfRounds(length: number): number {
  let frames = framesOfRound(length);
  const isOff = () => Math.abs(frames - Math.round(frames / length) * length) > frames / 50;
  while (isOff()) frames += 1;
  return frames;
}
