import { observable, runInAction } from 'mobx';
import { flushSync } from 'react-dom';

export type ColorScheme = 'light' | 'dark';

const darkPreferred = globalThis.matchMedia?.('(prefers-color-scheme: dark)');
const current = observable.box<ColorScheme>(darkPreferred?.matches ? 'dark' : 'light');

darkPreferred?.addEventListener('change', ({ matches }) => {
  const change = () => flushSync(() => runInAction(() => current.set(matches ? 'dark' : 'light')));
  if (!document.startViewTransition) change();
  // A phone that is turned meanwhile ends the blending, not the change.
  else document.startViewTransition(change).ready.catch(() => undefined);
});

/** Light or dark, as the phone is set. */
export function systemScheme(): ColorScheme {
  return current.get();
}
