import type { LedSize } from '../app/base/leds';
import { effectsOfCategory } from '../app/panel/documents/EffectDocument';
import { rendererOf } from '../app/panel/engines/rendererOf';
import type { Measurement } from './Figure';

const FRAMES = 60;
export const documents = [...effectsOfCategory('basic'), ...effectsOfCategory('musical')];

/** Every effect that the gallery of a matrix has, for a usual panel and for a very large one. */
export const measurePanelFrames: Measurement = async () => [
  figure({ width: 64, height: 64 }, 'under 0.5 ms'),
  figure({ width: 256, height: 108 }, 'under 4 ms'),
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
