import { showTextDialog } from '../../common/sheet/showTextDialog';
import { messages } from '../../l10n/messages';
import { LONGEST_NAME } from './renameDevice';

/** Asks for another name of a light or a group. Gives nothing when it keeps its own. */
export async function askName(title: string, name: string): Promise<string | undefined> {
  const answer = await showTextDialog({
    title,
    initialText: name,
    hint: messages.enter1To10Characters,
    maxLength: LONGEST_NAME,
    isValid: (text) => text !== '' && text.length <= LONGEST_NAME,
  });
  return answer === name ? undefined : answer;
}
