import { Studio } from '../../common/canvas/Studio';
import type { drawings } from './drawings';

/** Where the live pictures of all lights are drawn. They hear the sound that the lights follow. */
export const studio = new Studio<typeof drawings, readonly number[]>({
  startWorker() {
    const worker = new Worker(new URL('./pictureWorker.ts', import.meta.url), { type: 'module' });
    // As with any other piece of code that got lost on its way.
    worker.addEventListener('error', () => dispatchEvent(new Event('vite:preloadError')));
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
