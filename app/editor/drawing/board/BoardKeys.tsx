/*
 * Lets people draw with the keyboard. It keeps the cell the keys are at, while the line itself
 * lives in the sketch and the visible part in the view. Space or Enter begins a line, arrows
 * extend it while it is open, and releasing the key lifts the pen. The marked cell is shown only
 * while focus is visible, with its place and color as text.
 */
import { observer } from 'mobx-react-lite';
import { type KeyboardEvent, useState } from 'react';
import { useFocusRing } from 'react-aria/useFocusRing';
import { clamp } from '../../../base/interpolation';
import { nameOfColor } from '../../../common/color/nameOfColor';
import { arrowStep } from '../../../common/drag/arrowStep';
import { shortListText } from '../../../l10n/listText';
import { messages } from '../../../l10n/messages';
import type { Point } from '../../../panel/layouts/LayoutDiagram';
import type { BoardView } from '../../BoardView';
import type { Pen } from '../Pen';
import styles from './BoardKeys.module.css';
import type { Sketch } from './Sketch';

interface BoardKeysProps {
  sketch: Sketch;
  view: BoardView;
  pen: Pen;
  /** Cells have another color. */
  onLook: () => void;
  /**
   * Called on release of the key and on loss of focus, so also when no line was begun.
   */
  onLift: () => void;
}

/** Arrows go from cell to cell. Space paints one, and a line as long as it is held. */
export const BoardKeys = observer(({ sketch, view, pen, onLook, onLift }: BoardKeysProps) => {
  const { columns, rows } = sketch.board;
  // Starts near the middle: 16 columns and 9 rows give x 8 and y 4.
  const [at, setAt] = useState<Point>({ x: columns >> 1, y: rows >> 1 });
  const { isFocusVisible, focusProps } = useFocusRing();

  function press(event: KeyboardEvent): void {
    const step = arrowStep(event);
    if (step && !step.end) {
      // Rows count downwards from the top, hence the minus for y. At an edge the place stays: on
      // 16 columns x never exceeds 15.
      const to = {
        x: clamp(at.x + step.x, 0, columns - 1),
        y: clamp(at.y - step.y, 0, rows - 1),
      };
      setAt(to);
      bringIntoView(view, to);
      if (sketch.isDrawing) {
        sketch.drawTo(to);
        onLook();
      }
    } else if (event.key === ' ' || event.key === 'Enter') {
      // A held key repeats its event. Beginning again each time would break up the line.
      if (!event.repeat) sketch.begin(pen.ink, at);
      onLook();
    } else if (event.key === '+' || event.key === '-') {
      view.zoomTo(view.scale * (event.key === '+' ? 1.4 : 1 / 1.4));
      // After the zoom, because the cell then has another size and position.
      bringIntoView(view, at);
    } else {
      // Leaves before preventDefault, so other keys, such as Tab, keep their usual effect.
      return;
    }
    event.preventDefault();
  }

  const { box, cell } = view;
  // Colors lie row by row: on 16 columns, x 3 and y 2 are at index 35.
  const color = sketch.colors[at.y * columns + at.x] ?? 0;
  const place = messages.columnRow({ column: at.x + 1, row: at.y + 1 });
  return (
    <div
      {...focusProps}
      role="application"
      aria-label={messages.drawingByKeys}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: keys draw on it
      tabIndex={0}
      className={styles.keys}
      onKeyDown={press}
      onKeyUp={({ key }) => (key === ' ' || key === 'Enter') && onLift()}
      onBlur={onLift}
    >
      {isFocusVisible && (
        <div
          role="status"
          aria-label={shortListText([place, nameOfColor(color)])}
          className={styles.place}
          style={{
            width: cell,
            height: cell,
            translate: `${box.left + at.x * cell}px ${box.top + at.y * cell}px`,
          }}
        />
      )}
    </div>
  );
});

/**
 * Pans just as far as the cell is outside, separately for each direction. With room 300 and cell
 * 40, a start of -25 gives 25, a start of 280 gives -20, and a start of 100 gives 0.
 */
function bringIntoView(view: BoardView, at: Point): void {
  const { box, cell, area } = view;
  const missing = (start: number, room: number) =>
    start < 0 ? -start : Math.min(0, room - start - cell);
  view.pan(
    missing(box.left + at.x * cell, area.width),
    missing(box.top + at.y * cell, area.height),
  );
}
