import type { Engine } from '../../../base/leds';
import { newCanvas } from '../../../common/canvas/Drawing';
import { documentEngine } from '../../../panel/engines/documentEngine';
import { heardSpectrum } from '../strip/shownSpectrum';
import { matrixLook } from './matrixLook';

/** Whatever makes frames for panels, by what it makes them of. */
export const engines = {
  matrix: matrixLook,
  document: documentEngine({ canvas: newCanvas, spectrum: heardSpectrum }),
};

export type Engines = typeof engines;

export type DocumentOf<Made extends Engine<never>> =
  Made extends Engine<infer Document> ? Document : never;
