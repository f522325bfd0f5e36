import { observable, runInAction } from 'mobx';
import { useEffect, useEffectEvent } from 'react';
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

/** Lets Escape and the phone's way back close something small that stands open on a page. */
export function useDismiss(isOpen: boolean, onDismiss: () => void): void {
  const dismiss = useEffectEvent(onDismiss);
  useEffect(() => {
    if (!isOpen) return undefined;
    const onKey = (event: KeyboardEvent) => {
      if (event.key === 'Escape') dismiss();
    };
    window.addEventListener('keydown', onKey);
    const releaseBack = closeOnBack(() => dismiss());
    return () => {
      window.removeEventListener('keydown', onKey);
      releaseBack();
    };
  }, [isOpen]);
}
