import { observable, runInAction } from 'mobx';
import { logError } from '../../base/log';

async function load() {
  const [{ LightPreview }, { lightColors }, { ProductScreen }] = await Promise.all([
    import('../../light/picture/LightPreview'),
    import('../../light/picture/lightColors'),
    import('../../light/picture/panel/ProductScreen'),
  ]);
  return { LightPreview, lightColors, ProductScreen };
}

const drawing = observable.box<Awaited<ReturnType<typeof load>> | undefined>(undefined, {
  deep: false,
});
let isLoading = false;

/**
 * For lights that are about to tell what they show. The first page doesn't wait for it; if it came
 * only after them, all cards would change at once, under a finger that swipes already.
 */
export function prepareLightDrawing(): void {
  if (isLoading || drawing.get()) return;
  isLoading = true;
  load()
    .then((code) => runInAction(() => drawing.set(code)))
    .catch((error) => logError('HomePage', error))
    .finally(() => {
      isLoading = false;
    });
}

/** Draws lights as they are now, as soon as its code is there. */
export const lightDrawing = () => drawing.get();
