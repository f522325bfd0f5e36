import { type LedSize, newFrame } from '../../base/leds';
import type { TellProgress } from '../../base/Workshop';
import { encodeDocument } from '../../panel/documents/documentText';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { type MaterialName, materialDocument } from '../../panel/engines/materials/materials';
import { type ImportedDrawing, importDrawing } from '../../panel/layouts/dxf/importDrawing';
import type { ClipOrder } from '../../panel/media/readClip';
import { engines } from './panel/engines';
import { hearSound } from './strip/shownSpectrum';

const readDrawing = async (file: Blob): Promise<ImportedDrawing> =>
  importDrawing(new Uint8Array(await file.arrayBuffer()));

/** The code for this comes when somebody has chosen a file. */
async function clip(order: ClipOrder, tell: TellProgress) {
  const { readClip } = await import('../../panel/media/readClip');
  return readClip(order, tell);
}

interface LiveFrame extends LedSize {
  /** Left out if it is the same as for the frame before. */
  document: EffectDocument | undefined;
  /** In seconds. */
  time: number;
  /** What is heard at that moment. Left out if it is the same as for the frame before, or nothing. */
  spectrum: readonly number[] | undefined;
}

let live: EffectDocument | undefined;

/** Draws one of many frames. Each is asked for when the one before has gone out. */
function frame({ document = live, time, spectrum, ...size }: LiveFrame): Uint8Array {
  live = document;
  if (spectrum) hearSound(spectrum);
  const { pixels } = newFrame(size);
  engines.document(document, size, time, pixels);
  return pixels;
}

const material = ({ name, ...size }: LedSize & { name: MaterialName }): EffectDocument =>
  materialDocument(name, size);

/** Work that takes long and gives an answer. Each job runs alone, and its caller can stop waiting for it. */
export const jobs = { importDrawing: readDrawing, clip, frame, material, text: encodeDocument };
