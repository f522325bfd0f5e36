import { reaction } from 'mobx';
import { logWarn } from '../base/log';
import type { Files } from '../platform/Files';
import type { Lifetime } from '../shell/Lifetime';
import { isAppVisible } from '../shell/pages/whileShown';
import { draftPath } from './draftPath';
import type { EditHistory } from './EditHistory';

/** A file for each stroke of a quick finger would only keep the phone busy. */
const WRITE_AFTER_MS = 1000;

interface KeptDraft {
  files: Pick<Files, 'write' | 'remove'>;
  /**
   * The document's kind and the name of its file; "drawing-new" for one without. Not the number of its
   * row: the next document may get that when this one is deleted. A new one gets another by being saved.
   */
  name: () => string;
  history: Pick<EditHistory<never>, 'version' | 'isChanged'>;
  /** The whole document, as it is now. */
  encode: () => Uint8Array;
  /** Encodes the document without holding up the page, as long as the page isn't about to go. */
  encodeBeside?: () => Promise<Uint8Array>;
}

/**
 * Keeps what isn't saved yet in a file of its own, so that nothing is lost when the page is loaded
 * anew, somebody calls or the battery is empty. `offerDraft` hands it back. The file goes when
 * nothing is unsaved any more.
 */
export function keepDraft(
  lifetime: Lifetime,
  { files, name, history, encode, encodeBeside }: KeptDraft,
): void {
  /** Where there may be a draft: saving a new document gives it another name. */
  let kept = draftPath(name());
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isBehind = false;
  let hasFailed = false;

  const write = async (encoded?: Uint8Array) => {
    clearTimeout(timer);
    timer = undefined;
    if (!isBehind) return;
    isBehind = false;
    try {
      const path = draftPath(name());
      if (kept !== path) {
        await files.remove(kept);
        kept = path;
      }
      await (history.isChanged ? files.write(path, encoded ?? encode()) : files.remove(path));
      hasFailed = false;
    } catch (error) {
      // A host that is away for long would fill the log.
      if (!hasFailed) logWarn('keepDraft', error);
      hasFailed = true;
      writeSoon();
    }
  };
  const writeInPeace = async () => {
    const { version } = history;
    const encoded = await encodeBeside?.().catch(() => undefined);
    // Somebody may have changed something meanwhile.
    await write(history.version === version ? encoded : undefined);
  };
  const writeSoon = () => {
    isBehind = true;
    // The next page with this document has a draft of its own.
    if (!lifetime.ended) timer ??= setTimeout(() => void writeInPeace(), WRITE_AFTER_MS);
  };

  const writeNow = () => void write();
  // Firefox hides a page that goes when it no longer sends anything.
  window.addEventListener('beforeunload', writeNow);
  lifetime.add(() => window.removeEventListener('beforeunload', writeNow));
  lifetime.add(writeNow);
  lifetime.add(
    reaction(
      () => ({ version: history.version, isChanged: history.isChanged }),
      ({ isChanged }) => {
        writeSoon();
        // What is saved must not be offered as unsaved, whatever happens next.
        if (!isChanged) void write();
      },
    ),
  );
  lifetime.add(
    reaction(isAppVisible, (isVisible) => {
      if (!isVisible) void write();
    }),
  );
}
