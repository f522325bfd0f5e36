/*
 * Asks for a layout's name with a text dialog, which limits it to 12 characters and says so in its
 * hint.
 */
import { showTextDialog } from '../../common/sheet/showTextDialog';
import { messages } from '../../l10n/messages';

export const LONGEST_NAME = 12;

export const askLayoutName = (initialText = '') =>
  showTextDialog({
    title: messages.nameOfLayout,
    initialText,
    maxLength: LONGEST_NAME,
    hint: messages.upToCharacters(LONGEST_NAME),
  });
