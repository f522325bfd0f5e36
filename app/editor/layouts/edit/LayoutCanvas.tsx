/*
 * Shows a layout's panels as tiles on a canvas that can be zoomed, with a line of facts below it.
 * The editor holds the panels and their history, the view holds scale and position, and the
 * components render again as either changes. Movements by finger are followed on the whole area,
 * while keys go to the tile that has the focus.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { PressableArea, type PressableAreaProps } from '../../../common/button/PressableArea';
import { useSize } from '../../../common/fit/useSize';
import { shortListText } from '../../../l10n/listText';
import { messages } from '../../../l10n/messages';
import type { LedPanel, Point } from '../../../panel/layouts/LayoutDiagram';
import { BoardGrid, BoardPaper } from '../../BoardPaper';
import type { BoardView } from '../../BoardView';
import { colorOfPort, nameOfPort } from '../ports';
import { followFingers } from './followFingers';
import styles from './LayoutCanvas.module.css';
import type { LayoutEditor } from './LayoutEditor';
import { PanelWire } from './PanelWire';
import { paintGrid } from './paintGrid';

interface LayoutCanvasProps {
  editor: LayoutEditor;
  view: BoardView;
  onOpen: (panel: number) => void;
}

/** All panels on their canvas, to move and to open. */
export const LayoutCanvas = observer(({ editor, view, onOpen }: LayoutCanvasProps) => {
  const area = useRef<HTMLDivElement>(null);
  const size = useSize(area);
  // The view needs the area's size to work out its scale and position, so it is told again after
  // each change of size.
  useEffect(() => view.setArea(size), [view, size]);
  useEffect(() => {
    // What `followFingers` returns is the effect's cleanup, so the listeners for an old editor or
    // view go before new ones are added.
    return area.current ? followFingers(area.current, editor, view) : undefined;
  }, [editor, view]);
  const { layout } = editor;
  return (
    // biome-ignore lint/a11y/useSemanticElements: in a fieldset, nothing can be as high as the frame
    <div role="group" aria-label={messages.canvas} className={styles.canvas}>
      <div ref={area} className={styles.area}>
        <BoardGrid view={view} paint={paintGrid} />
        <BoardPaper view={view}>
          {layout.ledPanels.map((panel) => (
            <PanelTile
              key={panel.id}
              panel={panel}
              columns={layout.width}
              rows={layout.height}
              editor={editor}
              onOpen={onOpen}
            />
          ))}
        </BoardPaper>
      </div>
      <Facts editor={editor} view={view} />
    </div>
  );
});

/**
 * One cell for each arrow key; rows count downwards, so up is negative.
 */
const steps: Readonly<Record<string, Point>> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};
/** With the shift key. */
const LONG_STEP = 8;

/**
 * `columns` and `rows` are the size of the whole canvas, not of the panel.
 */
interface PanelTileProps {
  panel: LedPanel;
  columns: number;
  rows: number;
  editor: LayoutEditor;
  onOpen: (panel: number) => void;
}

const PanelTile = observer(({ panel, columns, rows, editor, onOpen }: PanelTileProps) => {
  const { id, groupId, width, height, topLeft, wiring } = panel;
  const port = nameOfPort(groupId);

  const press: PressableAreaProps['onKeyDown'] = (event) => {
    const step = steps[event.key];
    if (step) {
      // Otherwise the arrow keys would scroll the page as well.
      event.preventDefault();
      const length = event.shiftKey ? LONG_STEP : 1;
      // The target is counted from where the panel is now: with shift, the right arrow asks for
      // column 11 from column 3. Repeats of a held key belong to one drag, which ends as a single
      // step of the history when the key is let go.
      editor.drag(id, { x: topLeft.x + step.x * length, y: topLeft.y + step.y * length });
    } else if (event.key === 'Delete') {
      editor.remove(id);
    }
  };

  // Sizes are shares of the canvas, but a percentage in `translate` refers to the tile itself, so
  // the place is divided by the panel's own size. On 64 columns, a panel of 16 at column 8 is 25%
  // wide and moved by 50%.
  const share = (cells: number, all: number) => `${(cells / all) * 100}%`;
  // Spoken places count from 1, stored ones from 0.
  const place = messages.columnRow({ column: topLeft.x + 1, row: topLeft.y + 1 });
  return (
    <PressableArea
      data-panel={id}
      data-selected={editor.selected === id || undefined}
      label={shortListText([port, messages.sizeInLeds(panel), place])}
      className={styles.panel}
      pressedScale={1}
      style={{
        width: share(width, columns),
        height: share(height, rows),
        // Nothing is laid out or painted anew while a panel moves.
        translate: `${share(topLeft.x, width)} ${share(topLeft.y, height)}`,
        backgroundColor: colorOfPort(groupId),
      }}
      onPress={() => onOpen(id)}
      onKeyDown={press}
      onKeyUp={() => editor.history.endDrag()}
    >
      <PanelWire width={width} height={height} wiring={wiring} />
      <span className={styles.port}>{port}</span>
    </PressableArea>
  );
});

/**
 * Reads the scale in an observer of its own, so that `LayoutCanvas` needn't render again just for
 * the zoom figure.
 */
const Facts = observer(({ editor, view }: { editor: LayoutEditor; view: BoardView }) => {
  const { width, height, ledPanels } = editor.layout;
  const ledCount = ledPanels.reduce((sum, panel) => sum + panel.width * panel.height, 0);
  return (
    <div className={styles.facts}>
      <span>{messages.canvasSize({ width, height })}</span>
      <span>{messages.totalLeds(ledCount)}</span>
      <span>{messages.zoomPercent(Math.round(view.scale * 100))}</span>
    </div>
  );
});
