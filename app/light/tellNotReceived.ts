import { showErrorToast } from '../common/notice/toasts';
import { messages } from '../l10n/firstMessages';
import { listText } from '../l10n/listText';
import { isCutOff } from '../shell/platform';

/** Tells the user which lights haven't got what was last changed. */
export function tellNotReceived(names: readonly string[]): void {
  // Without the host no light gets anything, and a notice says so already.
  if (isCutOff()) return;
  showErrorToast(messages.changeNotReceived(listText(names)));
}
