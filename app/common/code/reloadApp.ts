import { when } from 'mobx';
import { messages } from '../../l10n/firstMessages';
import { comeBackHere } from '../../shell/pages/placeBefore';
import { isCutOff } from '../../shell/platform';
import { showErrorToast } from '../notice/toasts';

/** By then the page has noticed that its host is gone, also when nothing told it so. */
const NOTICED_MS = 15_000;

/** Starts afresh, unless nobody would answer: the browser's own error page leads nowhere. */
export async function reloadApp(): Promise<void> {
  try {
    await fetch(location.href, { method: 'HEAD', cache: 'no-store' });
    comeBackHere();
    location.reload();
  } catch {
    showErrorToast(messages.hostLost);
  }
}

let reloading: Promise<never> | undefined;

/**
 * For code that was lost on its way, as the host went, and that people are waiting for: a browser asks for it only
 * once. Throws if the host was there all the time, since a new start would lose it again.
 */
export function reloadWhenBack(): Promise<never> {
  reloading ??= (async () => {
    await when(isCutOff, { timeout: NOTICED_MS });
    await when(() => !isCutOff());
    await reloadApp();
    return new Promise<never>(() => undefined);
  })();
  return reloading;
}

/** A part of some page is lost until the app starts anew. */
export const lacksCode = () => reloading !== undefined;
