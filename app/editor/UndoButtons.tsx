/*
 * Draws the two buttons that step back and forward through an edit history. Each is disabled while
 * the history has nothing to offer in its direction.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../common/button/IconButton';
import { RedoIcon, UndoIcon } from '../common/icon/icons';
import { messages } from '../l10n/messages';
import type { EditHistory } from './EditHistory';

interface UndoButtonsProps {
  /**
   * Only these four members are used, and none is called with a document, so histories of
   * different documents fit.
   */
  history: Pick<EditHistory<never>, 'canUndo' | 'canRedo' | 'undo' | 'redo'>;
  /** The buttons stand apart from others. */
  isFilled?: boolean;
}

export const UndoButtons = observer(({ history, isFilled = false }: UndoButtonsProps) => (
  <>
    <IconButton
      label={messages.undo}
      isFilled={isFilled}
      isDisabled={!history.canUndo}
      onPress={() => history.undo()}
    >
      <UndoIcon />
    </IconButton>
    <IconButton
      label={messages.redo}
      isFilled={isFilled}
      isDisabled={!history.canRedo}
      onPress={() => history.redo()}
    >
      <RedoIcon />
    </IconButton>
  </>
));
