import { observable, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';

/** As long as pages take to move in. */
const MOVING_MS = 280;

const state = observable({ count: 0, isMoving: false, isClosed: false });

/**
 * Stands over the pages and looks like the next page already. The page that opens behind it needn't move in: it is
 * seen as soon as the curtain is in its place.
 */
export const curtain = {
  get isUp(): boolean {
    return state.count > 0;
  },
  /** Nothing behind it can be used. */
  get isClosed(): boolean {
    return state.count > 0 && state.isClosed;
  },
  /** Once it is painted: all that is behind it has to be styled anew for that, which takes a while. */
  close(): void {
    runInAction(() => {
      state.isClosed = state.count > 0;
    });
  },
  /** Whether the curtain is still on its way over what was there before. */
  get isMoving(): boolean {
    return state.isMoving;
  },
  /** Puts up a curtain. If it is to be there at once, it doesn't move first. */
  raise(isMoving = true): Unsubscribe {
    const change = (by: number, isMoving: boolean) =>
      runInAction(() => {
        state.count += by;
        if (state.count === 0) state.isClosed = false;
        state.isMoving = isMoving;
      });
    change(1, isMoving);
    setTimeout(() => change(0, false), MOVING_MS);
    return () => change(-1, state.isMoving);
  },
};
