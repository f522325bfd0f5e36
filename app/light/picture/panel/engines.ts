import type { Engine } from '../../../base/leds';
import { newCanvas } from '../../../common/canvas/Drawing';
import type { OnLeds } from '../../../common/leds/onLeds';
import { FRAMES_PER_SECOND } from '../../../panel/animations/Kind';
import type { EffectDocument } from '../../../panel/documents/EffectDocument';
import { documentEngine } from '../../../panel/engines/documentEngine';
import { type MaterialName, materialDocument } from '../../../panel/engines/materials/materials';
import { playedByMatrix } from '../../../panel/engines/playedByMatrix';
import { bestFrameOf } from '../../../panel/engines/rendererOf';
import { heardSpectrum } from '../strip/shownSpectrum';
import { matrixLook } from './matrixLook';

const surroundings = { canvas: newCanvas, spectrum: heardSpectrum };

type Shown = OnLeds<EffectDocument | undefined>;

/** When a document shows best what it is, in seconds. */
export const bestMoment = ({ document, ...size }: Shown): number =>
  document ? bestFrameOf(document, size, surroundings) / FRAMES_PER_SECOND : 0;

export const bestMomentOnMatrix = ({ document, ...size }: Shown): number =>
  bestMoment({ document: document && playedByMatrix(document, size), ...size });

const drawDocument = documentEngine(surroundings);
const drawn = new Map<string, EffectDocument>();

/** Pages name a material, and only the worker that shows it draws its frames. */
const drawMaterial: Engine<MaterialName> = (name, size, time, pixels) => {
  const key = `${name} ${size.width} ${size.height}`;
  const document = drawn.get(key) ?? materialDocument(name, size);
  drawn.set(key, document);
  drawDocument(document, size, time, pixels);
};

/** Whatever makes frames for panels, by what it makes them of. */
export const engines = {
  matrix: matrixLook,
  document: drawDocument,
  documentOnMatrix: documentEngine(surroundings, playedByMatrix),
  material: drawMaterial,
};
