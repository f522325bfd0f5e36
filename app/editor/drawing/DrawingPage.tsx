/*
 * Lets people edit one drawing on a page and see it on the panel meanwhile. Finished lines and the
 * changes made by the tools go into the model's history, which replaces the board that both
 * children get. The colors of a line still being drawn bypass the history and go straight to the
 * panel. The button in the header closes the page with the current board.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { confirmLoss } from '../../common/dialog/confirmLoss';
import { PageFrame } from '../../common/page/PageFrame';
import { messages } from '../../l10n/messages';
import type { PropertiesOf } from '../../shell/pages/page';
import { useModel } from '../../shell/pages/useModel';
import { useLeaveHandler, usePage } from '../../shell/pages/usePage';
import { drawingBoard } from '../pages';
import { UndoButtons } from '../UndoButtons';
import { undoByKeys } from '../undoByKeys';
import { DrawingBoard } from './DrawingBoard';
import { DrawingModel } from './DrawingModel';
import styles from './DrawingPage.module.css';
import { DrawingTools } from './DrawingTools';
import { penFor } from './Pen';

/** One drawing with the whole screen for it. */
export const DrawingPage = observer((opened: PropertiesOf<typeof drawingBoard>) => {
  const { panel } = opened;
  const page = usePage(drawingBoard);
  const model = useModel((lifetime) => {
    // What followPage returns is handed to the lifetime, so it ends with the model.
    lifetime.add(panel.followPage(page));
    // Nobody begins a drawing by erasing.
    penFor(panel).take('brush');
    return new DrawingModel(opened.board, opened.onDrawn);
  });
  const { board, history } = model;
  // The same pen as the one that took the brush above, since penFor makes one for each panel.
  const pen = penFor(panel);

  // Tells whether the page may be left: at once if nothing has changed, otherwise by the user's
  // answer.
  useLeaveHandler(async () => {
    if (!history.isChanged) return true;
    return confirmLoss({ title: messages.forgetDrawing, confirmText: messages.discard });
  });

  return (
    <PageFrame
      title={messages.drawing}
      isFixed
      isUnpadded
      actions={
        <Button kind="plain" isCompact onPress={() => page.close(model.board)}>
          {messages.done}
        </Button>
      }
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: shortcuts for what has its buttons below */}
      <div className={styles.page} onKeyDown={undoByKeys(history)}>
        <div className={styles.stage}>
          <DrawingBoard
            board={board}
            pen={pen}
            layout={panel.layout}
            onDrawn={(drawn) => history.do(drawn)}
            onLook={(colors) => panel.show(colors)}
          />
        </div>
        <div className={styles.tools}>
          <DrawingTools
            board={board}
            pen={pen}
            onDrawn={(drawn) => history.do(drawn)}
            onInserted={(drawn, onTop) => history.doBelow(drawn, onTop)}
          />
          <div className={styles.history}>
            <UndoButtons history={history} isFilled />
          </div>
        </div>
      </div>
    </PageFrame>
  );
});
