import { observable, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';

const works = observable.box(0);

const count = (change: 1 | -1) => runInAction(() => works.set(works.get() + change));

/**
 * Somebody makes something above the page of a light, and can do without it: nobody wants to choose between
 * an absent light and a drawing that isn't saved. They are asked once they are done: when the returned function
 * is called. Pages begin with `useEffect(workUndisturbed, [])`.
 */
export function workUndisturbed(): Unsubscribe {
  count(1);
  return () => count(-1);
}

/** Observable. */
export const isUndisturbed = (): boolean => works.get() > 0;
