import { observer } from 'mobx-react-lite';
import { fitted } from '../../panel/animations/fitted';
import { type GraffitiBoard, newBoard } from '../../panel/animations/graffiti';
import type { Tool, ToolProps } from '../effect/Tool';
import { playsAlone } from '../playedAlone';
import { DrawingBoard } from './DrawingBoard';
import { DrawingTools } from './DrawingTools';
import { penFor } from './Pen';
import { SpeedRow } from './SpeedRow';

type Props = ToolProps<'Graffiti'>;

/** Nothing has been drawn yet: it becomes as large as the panel. */
function boardFor({ animation, panel }: Props): GraffitiBoard {
  const { board } = animation.parameters;
  const { width, height } = panel.layout;
  const isEmpty = board.strokes.length === 0 && board.picture.length === 0;
  const isFitting = board.columns === width && board.rows === height;
  return isEmpty && !isFitting
    ? { ...newBoard(width, height), background: board.background }
    : board;
}

const Board = observer((props: Props) => {
  const { panel, change } = props;
  const board = boardFor(props);
  const { columns, rows } = board;
  const size = { width: columns, height: rows };
  return (
    <DrawingBoard
      key={`${columns} ${rows}`}
      board={board}
      pen={penFor(panel)}
      layout={panel.layout}
      onDrawn={(drawn) => change({ board: drawn })}
      onLook={(colors) => panel.show(fitted(colors, size, panel.layout))}
    />
  );
});

const Controls = observer((props: Props) => {
  const { animation, panel, change, changeBelow, drag, endDrag } = props;
  return (
    <>
      <DrawingTools
        board={boardFor(props)}
        pen={penFor(panel)}
        onDrawn={(drawn) => change({ board: drawn })}
        onInserted={(inserted, onTop) =>
          changeBelow({ board: inserted }, ({ board }) => ({ board: onTop(board) }))
        }
      />
      {/* There, the finished drawing stands still. */}
      {!playsAlone(panel.light) && (
        <SpeedRow animation={animation} panel={panel} drag={drag} endDrag={endDrag} />
      )}
    </>
  );
});

/** A drawing that comes into being once more, line by line. */
export const graffitiTool: Tool<'Graffiti'> = { edits: ['Graffiti'], Board, Controls };
