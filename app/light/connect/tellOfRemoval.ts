import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { messages } from '../../l10n/lightMessages';

/** Tells whoever still has a light or a group in front of them that another phone has removed it. */
export const tellOfRemoval = (name: string) =>
  showConfirmDialog({
    title: messages.removedElsewhere(name),
    content: messages.removedElsewhereHint,
    confirmText: messages.gotIt,
    singleButton: true,
  });
