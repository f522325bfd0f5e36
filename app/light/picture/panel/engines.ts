import type { Engine } from '../../../base/leds';
import { newCanvas } from '../../../common/canvas/Drawing';
import type { OnLeds } from '../../../common/leds/onLeds';
import type { EffectDocument } from '../../../panel/documents/EffectDocument';
import { documentEngine } from '../../../panel/engines/documentEngine';
import { bestFrameOf, FRAMES_PER_SECOND } from '../../../panel/engines/rendererOf';
import { heardSpectrum } from '../strip/shownSpectrum';
import { matrixLook } from './matrixLook';

const surroundings = { canvas: newCanvas, spectrum: heardSpectrum };

/** When a document shows best what it is, in seconds. */
export const bestMoment = ({ document, ...size }: OnLeds<EffectDocument | undefined>): number =>
  document ? bestFrameOf(document, size, surroundings) / FRAMES_PER_SECOND : 0;

/** Whatever makes frames for panels, by what it makes them of. */
export const engines = {
  matrix: matrixLook,
  document: documentEngine(surroundings),
};

export type Engines = typeof engines;

export type DocumentOf<Made extends Engine<never>> =
  Made extends Engine<infer Document> ? Document : never;
