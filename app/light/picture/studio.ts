import { Studio } from '../../common/canvas/Studio';
import { tellOfLostWorker } from '../../common/code/lostCode';
import type { drawings } from './drawings';

/** Where the live pictures of all lights are drawn. They hear the sound that the lights follow. */
export const studio = new Studio<typeof drawings, readonly number[]>({
  startWorker() {
    const worker = new Worker(new URL('./pictureWorker.ts', import.meta.url), { type: 'module' });
    tellOfLostWorker(worker);
    return worker;
  },
  load: async () => {
    const [{ drawings }, { hearSound }] = await Promise.all([
      import('./drawings'),
      import('./strip/shownSpectrum'),
    ]);
    return { drawings, hear: hearSound };
  },
});
