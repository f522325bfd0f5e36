import { observable, onBecomeObserved, runInAction } from 'mobx';
import { logError } from '../../shell/log';

async function load() {
  const [{ LightPreview }, { lightColors }] = await Promise.all([
    import('../../light/picture/LightPreview'),
    import('../../light/picture/lightColors'),
  ]);
  return { LightPreview, lightColors };
}

const drawing = observable.box<Awaited<ReturnType<typeof load>> | undefined>(undefined, {
  deep: false,
});

/** The first page doesn't wait for it: no light has told yet what it shows. */
onBecomeObserved(drawing, () => {
  if (drawing.get()) return;
  load().then(
    (code) => runInAction(() => drawing.set(code)),
    (error) => logError('HomePage', error),
  );
});

/** Draws lights as they are now, as soon as its code is there. */
export const lightDrawing = () => drawing.get();
