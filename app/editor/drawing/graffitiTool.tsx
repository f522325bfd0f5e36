/*
 * Lets people draw on a single board and plays the drawing back. `Board` takes the lines and
 * `Controls` holds the tools; both derive their board from the same animation parameters and hand
 * a finished one to `change`, so each goes on from what the other has done.
 */
import { observer } from 'mobx-react-lite';
import { boardOnPanel, type GraffitiBoard } from '../../panel/animations/graffiti';
import type { Tool, ToolProps } from '../effect/Tool';
import { playsAlone } from '../playsAlone';
import { DrawingBoard } from './DrawingBoard';
import { DrawingTools } from './DrawingTools';
import { penFor } from './Pen';
import { SpeedRow } from './SpeedRow';

type Props = ToolProps<'Graffiti'>;

const boardFor = ({ animation, panel }: Props): GraffitiBoard =>
  boardOnPanel(animation.parameters.board, panel.layout);

const Board = observer((props: Props) => {
  const { panel, change } = props;
  return (
    <DrawingBoard
      board={boardFor(props)}
      pen={penFor(panel)}
      layout={panel.layout}
      onDrawn={(drawn) => change({ board: drawn })}
      onLook={(colors) => panel.show(colors)}
    />
  );
});

/**
 * An inserted picture goes through `changeBelow` instead of `change`, so that lines undone before
 * can still be redone: `onTop` works out the undone board with the picture in it. That board comes
 * as it was kept, so `boardOnPanel` has to run on it first.
 */
const Controls = observer((props: Props) => {
  const { animation, panel, change, changeBelow, drag, endDrag } = props;
  return (
    <>
      <DrawingTools
        board={boardFor(props)}
        pen={penFor(panel)}
        onDrawn={(drawn) => change({ board: drawn })}
        onInserted={(inserted, onTop) =>
          changeBelow({ board: inserted }, ({ board }) => ({
            board: onTop(boardOnPanel(board, panel.layout)),
          }))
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
