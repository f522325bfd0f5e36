import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { messages } from '../../../l10n/messages';

/** Asks before what isn't saved is lost. */
export const mayForget = async (): Promise<boolean> =>
  (await showConfirmDialog({
    title: messages.unsavedChanges,
    content: messages.layoutNotSavedConfirmExit,
    confirmColor: 'danger',
  })) === true;
