import { messages } from '../../l10n/firstMessages';
import { loadAnew } from '../../shell/pages/placeBefore';
import { showErrorToast } from '../notice/toasts';

/** Starts afresh, unless nobody would answer: the browser's own error page leads nowhere. */
export async function reloadApp(): Promise<void> {
  try {
    await fetch(location.href, { method: 'HEAD', cache: 'no-store' });
    loadAnew();
  } catch {
    showErrorToast(messages.hostLost);
  }
}
