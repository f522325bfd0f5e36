import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { messages } from '../../../l10n/messages';

/** Asks before what isn't saved is lost. */
export const mayForget = () =>
  confirmLoss({
    title: messages.unsavedChanges,
    content: messages.layoutNotSavedConfirmExit,
    confirmText: messages.ok,
  });
