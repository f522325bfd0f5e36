import { useEffect, useEffectEvent } from 'react';
import { closeOnBack } from '../../shell/pages/closeOnBack';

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
