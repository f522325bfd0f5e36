import { Workshop } from '../../base/Workshop';
import { tellOfLostCode } from '../../common/code/lostCode';
import type { jobs } from './jobs';

/** Where recordings and thumbnails are made, apart from the live pictures, which go on meanwhile. */
export const workshop = new Workshop<typeof jobs>(() => {
  const worker = new Worker(new URL('./jobWorker.ts', import.meta.url), { type: 'module' });
  worker.addEventListener('error', tellOfLostCode);
  return worker;
});
