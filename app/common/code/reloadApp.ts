import { when } from 'mobx';
import { messages } from '../../l10n/firstMessages';
import { closers } from '../../shell/pages/closeOnBack';
import type { OpenPage } from '../../shell/pages/OpenPage';
import { loadAnew } from '../../shell/pages/placeBefore';
import { isCutOff } from '../../shell/platform';
import { showErrorToast } from '../notice/toasts';

/** By then the page has noticed that its host is gone, also when nothing told it so. */
const NOTICED_MS = 15_000;

let leaving: Promise<void> | undefined;

/** Starts afresh, unless nobody would answer: the browser's own error page leads nowhere. */
export function reloadApp(): Promise<void> {
  leaving ??= leave().finally(() => {
    leaving = undefined;
  });
  return leaving;
}

async function leave(): Promise<void> {
  try {
    await fetch(location.href, { method: 'HEAD', cache: 'no-store' });
    loadAnew();
  } catch {
    showErrorToast(messages.hostLost);
  }
}

let isCodeLost = false;

/** A part of some page is missing until the app starts anew. */
export const lacksCode = () => isCodeLost;

/**
 * For code that was lost on its way, as the host went, and that people are waiting for: a browser asks for it only
 * once. Fails if the host was there all the time, since a new start would lose it again.
 */
export async function reloadWhenBack(page: OpenPage, signal: AbortSignal): Promise<void> {
  isCodeLost = true;
  await when(isCutOff, { timeout: NOTICED_MS, signal });
  // On a page or a sheet above it, somebody may be in the middle of something.
  await when(() => !isCutOff() && page.onTop && closers.length === 0, { signal });
  await reloadApp();
}
