import { showTextDialog } from '../../../common/sheet/showTextDialog';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';

const LONGEST_NAME = 16;

/** Asks for the name of a scene or a playlist. Gives nothing when it keeps its own. */
export async function askKeptName(
  title: string,
  name: string,
  subtitle?: string,
): Promise<string | undefined> {
  const answer = await showTextDialog({
    title,
    initialText: name,
    maxLength: LONGEST_NAME,
    ...(subtitle && { subtitle }),
  });
  return answer === name ? undefined : answer;
}

/** Gives whether the node has made the change; if not, the user has been told. */
export async function change(work: () => Promise<void>): Promise<boolean> {
  return (await withBusy(work, { text: messages.saving })).done;
}
