import { observer } from 'mobx-react-lite';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSize } from '../../common/fit/useSize';
import type { GraffitiBoard } from '../../panel/animations/graffiti';
import { lightsIn } from '../../panel/layouts/cells';
import type { LayoutDiagram } from '../../panel/layouts/LayoutDiagram';
import { BoardGrid, BoardPaper } from '../BoardPaper';
import { BoardView } from '../BoardView';
import { BoardKeys } from './board/BoardKeys';
import { followHand } from './board/followHand';
import { Lens } from './board/Lens';
import { LensGlass } from './board/LensGlass';
import { paintCells } from './board/paintCells';
import { paintSheet } from './board/paintSheet';
import { Sketch } from './board/Sketch';
import { ZoomButtons } from './board/ZoomButtons';
import styles from './DrawingBoard.module.css';
import type { Pen } from './Pen';

const LARGEST_SCALE = 16;
const OUTSIDE = { x: -1, y: -1 };

export interface DrawingBoardProps {
  /** Has as many cells as the layout, if there is one, for as long as it is shown. */
  board: GraffitiBoard;
  pen: Pen;
  /** What shows the drawing, which may have no LED for some of its cells. */
  layout?: LayoutDiagram;
  /** Gets the drawing with each line that has been finished. */
  onDrawn: (board: GraffitiBoard) => void;
  /** Gets all cells, row by row, with each movement of the finger. They are the receiver's. */
  onLook?: (colors: Uint32Array) => void;
}

/** What people draw on, cell by cell. The panel is large and bright, and nothing lies on it. */
export const DrawingBoard = observer(
  ({ board, pen, layout, onDrawn, onLook }: DrawingBoardProps) => {
    const { columns, rows } = board;
    const area = useRef<HTMLDivElement>(null);
    const cells = useRef<HTMLCanvasElement>(null);
    const glass = useRef<HTMLDivElement>(null);
    const enlarged = useRef<HTMLCanvasElement>(null);
    const mark = useRef<HTMLDivElement>(null);
    const size = useSize(area);
    const [view] = useState(
      () => new BoardView(() => ({ width: columns, height: rows }), LARGEST_SCALE),
    );
    const [sketch] = useState(() => new Sketch(board, layout && lightsIn(layout)));
    useEffect(() => view.setArea(size), [view, size]);

    const paint = useEffectEvent(() => {
      if (cells.current) paintCells(cells.current, sketch.colors, sketch.lights);
      onLook?.(sketch.colors.slice());
    });
    const finish = useEffectEvent(() => {
      const drawn = sketch.end();
      if (drawn) onDrawn(drawn);
    });

    useEffect(() => {
      sketch.replace(board);
      paint();
    }, [sketch, board]);

    useEffect(() => {
      if (!area.current || !mark.current || !glass.current || !enlarged.current) return undefined;
      const lens = new Lens(glass.current, enlarged.current);
      const { style } = mark.current;
      return followHand(area.current, view, {
        get isPanning() {
          return pen.tool === 'hand';
        },
        begin(at) {
          sketch.begin(pen.ink, at);
          paint();
        },
        drawTo(way) {
          for (const at of way) sketch.drawTo(at);
          paint();
        },
        end: finish,
        cancel() {
          sketch.cancel();
          paint();
        },
        look(finger) {
          const { x, y } = finger?.at ?? OUTSIDE;
          const isInside = x >= 0 && y >= 0 && x < columns && y < rows;
          style.opacity = isInside ? '1' : '0';
          // In sizes of the mark, which are those of a cell: nothing has to be laid out.
          if (isInside) style.translate = `${100 * x}% ${100 * y}%`;
          if (finger?.byTouch && isInside) lens.show(finger.place, finger.at, view, sketch);
          else lens.hide();
        },
      });
    }, [sketch, view, pen, columns, rows]);

    return (
      <div className={styles.board} data-tool={pen.tool}>
        <div ref={area} className={styles.area}>
          <BoardPaper view={view}>
            <canvas ref={cells} width={columns} height={rows} className={styles.cells} />
            <div
              ref={mark}
              className={styles.mark}
              style={{ width: `${100 / columns}%`, height: `${100 / rows}%` }}
            />
          </BoardPaper>
          <BoardGrid view={view} paint={paintSheet} />
          <BoardKeys sketch={sketch} view={view} pen={pen} onLook={paint} onLift={finish} />
          <LensGlass glass={glass} cells={enlarged} />
        </div>
        {pen.tool === 'hand' && <ZoomButtons view={view} />}
      </div>
    );
  },
);
