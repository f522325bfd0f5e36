import type { LedSize } from '../app/base/leds';
import { effectsOfCategory } from '../app/panel/documents/EffectDocument';
import { rendererOf } from '../app/panel/engines/rendererOf';
import type { Measurement } from './Figure';

const FRAMES = 60;
const documents = [...effectsOfCategory('basic'), ...effectsOfCategory('musical')];

/** Every effect that the gallery of a matrix has, for a usual panel and for a very large one. */
export const measurePanelFrames: Measurement = async () => [
  figure({ width: 64, height: 64 }, 'under 0.5 ms'),
  figure({ width: 256, height: 108 }, 'under 4 ms'),
  memoryFigure({ width: 64, height: 64 }),
];

function figure(size: LedSize, aim: string) {
  const times = documents
    .map((document) => ({ name: document.name, ms: frameTime(document, size) }))
    .sort((one, other) => one.ms - other.ms);
  const usual = times[times.length >> 1];
  const slowest = times.at(-1);
  return {
    what: `a frame of a document, ${size.width} × ${size.height}`,
    value: `${usual?.ms.toFixed(2)} ms, ${slowest?.name} ${slowest?.ms.toFixed(2)} ms`,
    aim,
  };
}

/** The median of some frames, since the first ones are slower. */
function frameTime(document: Parameters<typeof rendererOf>[0], size: LedSize): number {
  const renderer = rendererOf(document, size);
  const pixels = new Uint8Array(size.width * size.height * 3);
  const times = Array.from({ length: FRAMES }, (_, frame) => {
    const startedAt = performance.now();
    renderer.draw(frame, pixels);
    return performance.now() - startedAt;
  });
  return times.sort((one, other) => one - other)[FRAMES >> 1] ?? Number.NaN;
}

/** So many that all is compiled by then that will be. */
const WARM_UP = 2000;
/** So few that nothing is cleaned up between them, most of the time. */
const BATCH = 10;

/** Of bytes: what a frame may need for itself, whatever its size. */
const LITTLE = 2000;

/** What a function hands over for each light mustn't become an object: see `rgb`. */
function memoryFigure(size: LedSize) {
  const greedy = documents.filter((document) => frameMemory(document, size) > LITTLE);
  return {
    what: `documents whose frames need new memory, ${size.width} × ${size.height}`,
    value: greedy.map(({ name }) => name).join(', ') || 'none',
    aim: 'none',
  };
}

function frameMemory(document: Parameters<typeof rendererOf>[0], size: LedSize): number {
  const renderer = rendererOf(document, size);
  const pixels = new Uint8Array(size.width * size.height * 3);
  let frame = 0;
  const draw = (count: number) => {
    for (const end = frame + count; frame < end; frame += 1) renderer.draw(frame, pixels);
  };
  draw(WARM_UP);
  const grown = Array.from({ length: FRAMES }, () => {
    const before = process.memoryUsage().heapUsed;
    draw(BATCH);
    return (process.memoryUsage().heapUsed - before) / BATCH;
  });
  return grown.sort((one, other) => one - other)[FRAMES >> 1] ?? Number.NaN;
}
