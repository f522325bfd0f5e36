import { observable, runInAction } from 'mobx';
import type { Unsubscribe } from '../../base/events';

/** How to close what stands over the pages, the newest last. */
export const closers = observable.array<() => void>([], { deep: false });

/**
 * For dialogs and sheets: while they are open, the phone's back button calls `close` and leaves
 * the page below alone.
 */
export function closeOnBack(close: () => void): Unsubscribe {
  const closer = () => close();
  runInAction(() => closers.push(closer));
  return () => runInAction(() => closers.remove(closer));
}
