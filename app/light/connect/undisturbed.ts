import { observable, runInAction } from 'mobx';
import type { Lifetime } from '../../shell/Lifetime';

const works = observable.box(0);

const count = (change: 1 | -1) => runInAction(() => works.set(works.get() + change));

/**
 * Somebody makes something above the page of a light, and can do without it: nobody wants to choose between
 * an absent light and a drawing that isn't saved. They are asked once they are done.
 */
export function workUndisturbed(lifetime: Lifetime): void {
  count(1);
  lifetime.add(() => count(-1));
}

/** Observable. */
export const isUndisturbed = (): boolean => works.get() > 0;
