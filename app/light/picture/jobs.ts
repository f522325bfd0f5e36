import { type Engine, type LedSize, newFrame } from '../../base/leds';
import type { TellProgress } from '../../base/Workshop';
import {
  type CanvasSize,
  type Context,
  type Drawing,
  newCanvas,
} from '../../common/canvas/Drawing';
import { paintPicture } from '../../common/canvas/Easel';
import { writeDocument } from '../../panel/documents/documentText';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { type MaterialName, materialDocument } from '../../panel/engines/materials/materials';
import { type ImportedDrawing, importDrawing } from '../../panel/layouts/dxf/importDrawing';
import type { ClipOrder } from '../../panel/media/readClip';
import { drawings } from './drawings';
import { type DocumentOf, type Engines, engines } from './panel/engines';
import { hearSound } from './strip/shownSpectrum';

type Recordings = {
  [Name in keyof Engines]: LedSize & {
    engine: Name;
    document: DocumentOf<Engines[Name]>;
    /** The moment of the first frame, in seconds; 0 for the beginning. */
    start: number;
    frameCount: number;
    framesPerSecond: number;
  };
};

/** Frames of a document, one after the other. */
function record(order: Recordings[keyof Recordings]): Uint8Array {
  const { document, width, height, start, frameCount, framesPerSecond } = order;
  const draw = engines[order.engine] as Engine<unknown>;
  const length = width * height * 3;
  const frames = new Uint8Array(frameCount * length);
  for (let frame = 0; frame < frameCount; frame += 1) {
    const pixels = frames.subarray(frame * length, (frame + 1) * length);
    draw(document, { width, height }, start + frame / framesPerSecond, pixels);
  }
  return frames;
}

type Drawn = typeof drawings;

type Stills = {
  [Name in keyof Drawn]: {
    drawing: Name;
    settings: Drawn[Name] extends Drawing<infer Settings> ? Settings : never;
    size: CanvasSize;
    ratio: number;
    /** In seconds; without it, when the picture shows best what it is. */
    moment?: number;
  };
};

/** What runs has gone a little way by then. */
const USUAL_MOMENT = 1;

/** A small image file of what `LivePicture` would show at a moment. */
function still({ drawing: name, moment, ...picture }: Stills[keyof Stills]): Promise<Blob> {
  const drawing: Drawing<never> = drawings[name];
  const canvas = newCanvas(1, 1) as OffscreenCanvas;
  const context = canvas.getContext('2d') as Context;
  const best = moment ?? drawing.still?.(picture.settings as never) ?? USUAL_MOMENT;
  paintPicture(context, drawing, picture, best);
  return canvas.convertToBlob({ type: 'image/png' });
}

const readDrawing = async (file: Blob): Promise<ImportedDrawing> =>
  importDrawing(new Uint8Array(await file.arrayBuffer()));

/** Its code comes when somebody has chosen a file. */
async function clip(order: ClipOrder, tell: TellProgress) {
  const { readClip } = await import('../../panel/media/readClip');
  return readClip(order, tell);
}

interface LiveFrame extends LedSize {
  /** Only if it isn't the one of the frame before. */
  document: EffectDocument | undefined;
  /** In seconds. */
  time: number;
  /** What is heard at that moment. */
  spectrum: readonly number[] | undefined;
}

let live: EffectDocument | undefined;

/** One of many frames that are asked for one after the other, each when the one before has gone out. */
function frame({ document = live, time, spectrum, ...size }: LiveFrame): Uint8Array {
  live = document;
  if (spectrum) hearSound(spectrum);
  const { pixels } = newFrame(size);
  engines.document(document, size, time, pixels);
  return pixels;
}

const material = ({ name, ...size }: LedSize & { name: MaterialName }): EffectDocument =>
  materialDocument(name, size);

/** As it stands in files. */
const text = (document: EffectDocument): Uint8Array =>
  new TextEncoder().encode(writeDocument(document));

/** What takes long and gives an answer. Each runs alone, and whoever waits for it can leave. */
export const jobs = { record, still, importDrawing: readDrawing, clip, frame, material, text };
