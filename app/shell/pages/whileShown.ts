import { observable, reaction, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { OpenPage } from './OpenPage';

/** False while the user looks at another app or another tab. */
const isAppVisible = observable.box(true);

if (typeof document !== 'undefined') {
  const update = () => runInAction(() => isAppVisible.set(document.visibilityState === 'visible'));
  document.addEventListener('visibilitychange', update);
  update();
}

/**
 * Does something for as long as the user can see a page: `start` runs when it comes into sight,
 * and what it returns when it is covered, closed, or the app goes to the background.
 */
export function whileShown(page: Pick<OpenPage, 'onTop'>, start: () => () => void): Unsubscribe {
  let end: (() => void) | undefined;
  const stop = () => {
    end?.();
    end = undefined;
  };
  const stopFollowing = reaction(
    () => page.onTop && isAppVisible.get(),
    (isShown) => {
      if (isShown) end = start();
      else stop();
    },
    { fireImmediately: true },
  );
  return () => {
    stopFollowing();
    stop();
  };
}
