import type { KeyboardEvent } from 'react';
import type { EditHistory } from './EditHistory';

/** Shortcuts for `UndoButtons`, wherever the focus is in an editor. */
export const undoByKeys =
  (history: Pick<EditHistory<never>, 'undo' | 'redo'>) =>
  (event: KeyboardEvent): void => {
    if (!(event.ctrlKey || event.metaKey) || event.key.toLowerCase() !== 'z') return;
    event.preventDefault();
    if (event.shiftKey) history.redo();
    else history.undo();
  };
