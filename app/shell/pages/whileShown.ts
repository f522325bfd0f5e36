import { observable, reaction, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { OpenPage } from './OpenPage';

const appVisibility = observable.box(true);

/** False while the user looks at another app or another tab. Observable. */
export const isAppVisible = (): boolean => appVisibility.get();

if (typeof document !== 'undefined') {
  const update = () => runInAction(() => appVisibility.set(document.visibilityState === 'visible'));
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
    () => page.onTop && isAppVisible(),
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
