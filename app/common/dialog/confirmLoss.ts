import { messages } from '../../l10n/lightMessages';
import { type ConfirmDialogOptions, showConfirmDialog } from './showConfirmDialog';

/** Asks before something is gone for good. Only a clear yes counts. */
export const confirmLoss = async (question: ConfirmDialogOptions): Promise<boolean> =>
  (await showConfirmDialog({
    confirmText: messages.delete,
    ...question,
    confirmColor: 'danger',
  })) === true;
