import { cutText } from '../../base/cutText';
import { showTextDialog } from '../../common/sheet/showTextDialog';
import { messages } from '../../l10n/messages';

const LONGEST_NAME = 12;

export const askLayoutName = (initialText = '') =>
  showTextDialog({
    title: messages.nameOfLayout,
    initialText,
    maxLength: LONGEST_NAME,
    hint: messages.upToCharacters(LONGEST_NAME),
  });

/** The name that a copy is offered. What is too long goes from the name, or it would be the same. */
export function nameOfCopy(name: string): string {
  const room = LONGEST_NAME - messages.copyOfLayout('').length;
  return name && messages.copyOfLayout(cutText(name, room));
}
