import { observable, runInAction } from 'mobx';
import type { SharedLock, SharedLocks } from '../SharedLocks';
import type { HostCalls, PageEvents } from './protocol';

/** As the host tells of them: it knows which phones are there. */
export function remoteLocks(
  calls: Pick<HostCalls, 'takeLock' | 'releaseLock'>,
  abandon: SharedLocks['abandon'],
) {
  const all = observable.map<string, SharedLock>(undefined, { deep: false });
  const set = (name: string, lock: SharedLock | undefined) =>
    runInAction(() => {
      if (lock) all.set(name, lock);
      else all.delete(name);
    });
  const locks: SharedLocks = {
    all,
    async take(name, note = {}) {
      set(name, { isTaken: false, note });
      await calls.takeLock(name, note);
    },
    async release(name) {
      // First, since another phone may take it meanwhile.
      set(name, undefined);
      await calls.releaseLock(name);
    },
    abandon,
  };
  const events: Pick<PageEvents, 'lockChanged'> = { lockChanged: set };
  /** The host tells of all locks anew. */
  const hostBack = () => runInAction(() => all.clear());
  return { locks, events, hostBack };
}
