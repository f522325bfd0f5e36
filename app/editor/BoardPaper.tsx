import { observer } from 'mobx-react-lite';
import { type ReactNode, useMemo } from 'react';
import { CanvasView } from '../common/canvas/CanvasView';
import type { CanvasSize } from '../common/canvas/Drawing';
import styles from './BoardPaper.module.css';
import type { BoardView, Box } from './BoardView';

interface PaperProps {
  view: BoardView;
  children: ReactNode;
}

/** What lies on a board. It moves and grows without a look at any of it. */
export const BoardPaper = observer(({ view, children }: PaperProps) => {
  const { left, top, width, height } = view.box;
  return (
    <div className={styles.paper} style={{ width, height, translate: `${left}px ${top}px` }}>
      {children}
    </div>
  );
});

interface GridProps {
  view: BoardView;
  /** Gets the area that is seen, and where in it the board lies. */
  paint: (context: CanvasRenderingContext2D, area: CanvasSize, box: Box, cell: number) => void;
}

/** The cells of a board, as far as they are seen. Touches go through it. */
export const BoardGrid = observer(({ view, paint }: GridProps) => {
  const { box, cell } = view;
  const paintCells = useMemo(
    () => (context: CanvasRenderingContext2D, area: CanvasSize) => paint(context, area, box, cell),
    [paint, box, cell],
  );
  return <CanvasView paint={paintCells} className={styles.grid} />;
});
