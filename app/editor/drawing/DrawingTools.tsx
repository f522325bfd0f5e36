/*
 * Offers the tools of a pen, actions on the whole board and the rows of inks. A tool or an ink
 * goes straight to the pen, whereas an action hands a changed copy of the board to the parent and
 * never alters the one it got. An action that is called off leaves the drawing as it is.
 */
import { observer } from 'mobx-react-lite';
import { BLACK } from '../../base/color';
import { IconButton } from '../../common/button/IconButton';
import { showColorPicker } from '../../common/color/showColorPicker';
import { confirmLoss } from '../../common/dialog/confirmLoss';
import {
  BrushIcon,
  DeleteIcon,
  EraseIcon,
  type IconComponent,
  ImportPictureIcon,
  MoveIcon,
  SolidColorIcon,
} from '../../common/icon/icons';
import { messages, type TextKey } from '../../l10n/messages';
import { type GraffitiBoard, onPicture } from '../../panel/animations/graffiti';
import { isBlank } from '../../panel/documents/showsAnything';
import { chooseMedia } from '../media/chooseMedia';
import styles from './DrawingTools.module.css';
import { InkRows } from './InkRows';
import type { DrawingTool, Pen } from './Pen';

interface DrawingToolsProps {
  board: GraffitiBoard;
  pen: Pen;
  /** Gets the changed drawing, for one step of undo. */
  onDrawn: (board: GraffitiBoard) => void;
  /**
   * Called when a picture was put below the drawing. `onTop` puts on the picture what was undone before, and can
   * still be done again.
   */
  onInserted: (board: GraffitiBoard, onTop: (undone: GraffitiBoard) => GraffitiBoard) => void;
}

/**
 * The last entry is the key of the label, which can differ from the tool: 'hand' is labelled with
 * 'move'.
 */
const tools: readonly (readonly [DrawingTool, IconComponent, TextKey])[] = [
  ['brush', BrushIcon, 'brush'],
  ['eraser', EraseIcon, 'eraser'],
  ['hand', MoveIcon, 'move'],
];

/** All that a thumb needs while the other hand holds the phone. */
export const DrawingTools = observer(({ board, pen, onDrawn, onInserted }: DrawingToolsProps) => {
  // The new board keeps size and background but starts without strokes on the picture. Boards that
  // were undone get the same picture through onPicture, so doing them again does not lose it.
  async function insertPicture(): Promise<void> {
    const clip = await chooseMedia('picture', { width: board.columns, height: board.rows });
    const picture = clip?.frames[0];
    // Ends here if no media was chosen or the clip has no frame. Only the first frame is used.
    if (!picture) return;
    onInserted({ ...board, picture, strokes: [] }, (undone) => onPicture(undone, board, picture));
  }

  async function fill(): Promise<void> {
    const background = await showColorPicker(messages.backgroundColor, board.background);
    // Compared with undefined because a color is a number, and 0 must not pass for a cancelled
    // choice.
    if (background !== undefined) onDrawn({ ...board, background });
  }

  async function clear(): Promise<void> {
    // A blank board needs no question, and no step of undo that would change nothing.
    if (isBlank(board)) return;
    const isSure = await confirmLoss({
      title: messages.clearGraffitiBoard,
      content: messages.wipeEverything,
      confirmText: messages.clearDrawing,
    });
    // Background, picture and strokes go in one step, so a single undo brings them all back.
    // Columns and rows stay.
    if (isSure) onDrawn({ ...board, background: BLACK, picture: new Uint32Array(), strokes: [] });
  }

  return (
    <div className={styles.tools}>
      <div className={styles.bar}>
        {tools.map(([tool, Icon, name]) => (
          <IconButton
            key={tool}
            label={messages[name]}
            aria-pressed={pen.tool === tool}
            className={styles.tool}
            onPress={() => pen.take(tool)}
          >
            <Icon />
          </IconButton>
        ))}
        <span className={styles.line} />
        <IconButton label={messages.insertPicture} onPress={insertPicture}>
          <ImportPictureIcon />
        </IconButton>
        <IconButton label={messages.backgroundColor} onPress={fill}>
          <SolidColorIcon />
        </IconButton>
        <IconButton label={messages.clearDrawing} onPress={clear}>
          <DeleteIcon />
        </IconButton>
      </div>
      <InkRows pen={pen} />
    </div>
  );
});
