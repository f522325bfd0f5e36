import { confirmLoss } from '../common/dialog/confirmLoss';
import { messages } from '../l10n/messages';

/** Asks before what isn't saved is lost. */
export const mayForget = (content: string) =>
  confirmLoss({ title: messages.unsavedChanges, content, confirmText: messages.ok });
