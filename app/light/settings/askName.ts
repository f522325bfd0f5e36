import { showTextDialog } from '../../common/sheet/showTextDialog';
import { messages } from '../../l10n/messages';
import { LONGEST_NAME } from './renameDevice';

/**
 * Asks for another name of a light or a group, until `give` has succeeded or the user keeps the old name. False if
 * they have tried in vain.
 */
export async function askName(
  title: string,
  name: string,
  give: (newName: string) => Promise<boolean>,
): Promise<boolean> {
  let isGiven = true;
  await showTextDialog({
    title,
    initialText: name,
    hint: messages.enter1To10Characters,
    maxLength: LONGEST_NAME,
    isValid: (text) => text !== '' && text.length <= LONGEST_NAME,
    take: async (newName) => {
      isGiven = newName === name || (await give(newName));
      return isGiven;
    },
  });
  return isGiven;
}
