import { rendererOf } from '../app/panel/engines/rendererOf';
import type { Measurement } from './Figure';
import { documents } from './panelFrames';

const size = { width: 64, height: 64 };
const BATCHES = 60;
/** So many that all is compiled by then that will be. */
const WARM_UP = 2000;
/** So few that nothing is cleaned up between them, most of the time. */
const BATCH = 10;

/** Of bytes: what a frame may need for itself, whatever its size. */
const LITTLE = 2000;

/** What a function hands over for each light mustn't become an object: see `rgb`. */
export const measurePanelMemory: Measurement = async () => {
  const greedy = documents.filter((document) => frameMemory(document) > LITTLE);
  return [
    {
      what: `documents whose frames need new memory, ${size.width} × ${size.height}`,
      value: greedy.map(({ name }) => name).join(', ') || 'none',
      aim: 'none',
    },
  ];
};

function frameMemory(document: (typeof documents)[number]): number {
  const renderer = rendererOf(document, size);
  const pixels = new Uint8Array(size.width * size.height * 3);
  let frame = 0;
  const draw = (count: number) => {
    for (const end = frame + count; frame < end; frame += 1) renderer.draw(frame, pixels);
  };
  draw(WARM_UP);
  const grown = Array.from({ length: BATCHES }, () => {
    const before = process.memoryUsage().heapUsed;
    draw(BATCH);
    return (process.memoryUsage().heapUsed - before) / BATCH;
  });
  return grown.sort((one, other) => one - other)[BATCHES >> 1] ?? Number.NaN;
}
