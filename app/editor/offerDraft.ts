import { logWarn } from '../base/log';
import { showConfirmDialog } from '../common/dialog/showConfirmDialog';
import { messages } from '../l10n/messages';
import type { Files } from '../platform/Files';
import { draftPath } from './draftPath';

export interface OpenedDraft<Document> {
  /** What its changes are kept by until they are saved. */
  draftName: string;
  /** What somebody has made of the document before, without saving it. */
  draft: Document | undefined;
}

/**
 * What `keepDraft` has kept of a document, if there is something and the user wants to go on with
 * it. Its history then begins with `isSaved: false`. Fails when the host is away: an editor that
 * opened without the draft would write over it.
 */
export async function offerDraft<Document>(
  files: Pick<Files, 'read' | 'remove'>,
  name: string,
  read: (text: string) => Document,
  isWantedAnyway = false,
): Promise<Document | undefined> {
  const path = draftPath(name);
  const bytes = await files.read(path);
  if (!bytes) return undefined;
  let draft: Document;
  try {
    draft = read(new TextDecoder().decode(bytes));
  } catch (error) {
    logWarn('offerDraft', `left out: ${path}: ${error}`);
    return undefined;
  }
  if (isWantedAnyway) return draft;
  const isWanted = await showConfirmDialog({
    title: messages.unsavedChanges,
    content: messages.continueWithUnsavedChanges,
    confirmText: messages.continueText,
    cancelText: messages.discard,
  });
  if (isWanted) return draft;
  // Without an answer, the question comes again.
  if (isWanted === false) await files.remove(path);
  return undefined;
}
