import { Workshop } from '../../base/Workshop';
import { tellOfLostWorker } from '../../common/code/lostCode';
import type { jobs } from './jobs';

function startWorker(): Worker {
  const worker = new Worker(new URL('./jobWorker.ts', import.meta.url), { type: 'module' });
  tellOfLostWorker(worker);
  return worker;
}

/** Where files are read and written that take long, apart from the live pictures, which go on meanwhile. */
export const workshop = new Workshop<typeof jobs>(startWorker);

/** Frames that go to a light while somebody looks on can't wait for a video that is being unpacked. */
export const liveWorkshop = new Workshop<typeof jobs>(startWorker);
