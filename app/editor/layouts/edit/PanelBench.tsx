/*
 * Puts the canvas, the zoom and undo buttons and the actions for the whole layout on one bench.
 * All of them work on the same `LayoutEditor`, and canvas and zoom buttons share one `BoardView`.
 * An action asks in a sheet first, then hands the answer to the editor, and a refusal ends in a
 * toast.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { IconLabelButton } from '../../../common/button/IconLabelButton';
import { RepeatingButton } from '../../../common/button/RepeatingButton';
import { AddIcon, FitIcon, ResizeIcon, ZoomIcon, ZoomOutIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import { BoardView } from '../../BoardView';
import { UndoButtons } from '../../UndoButtons';
import { undoByKeys } from '../../undoByKeys';
import { askNewPanel } from './askNewPanel';
import { askCanvasSize } from './askSize';
import { LayoutCanvas } from './LayoutCanvas';
import type { LayoutEditor } from './LayoutEditor';
import styles from './PanelBench.module.css';
import { openPanel, tellUnless } from './PanelSheet';

/** The canvas with all that can be done on it. */
export function PanelBench({ editor }: { editor: LayoutEditor }) {
  // Made once for as long as the bench is there, or the zoom would be lost when it is drawn anew.
  // It gets a function because the editor replaces `layout` with each change.
  const [view] = useState(() => new BoardView(() => editor.layout));
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: shortcuts for what has its buttons below
    <div className={styles.bench} onKeyDown={undoByKeys(editor.history)}>
      <LayoutCanvas editor={editor} view={view} onOpen={(panel) => void openPanel(editor, panel)} />
      <Tools editor={editor} view={view} />
      <Actions editor={editor} />
    </div>
  );
}

interface ToolsProps {
  editor: LayoutEditor;
  view: BoardView;
}

/** Like all around the canvas, drawn anew only when something can or can't be done any more. */
const Tools = observer(({ editor: { history }, view }: ToolsProps) => (
  <div className={styles.tools}>
    <RepeatingButton
      label={messages.zoomIn}
      isDisabled={!view.canGrow}
      onPress={() => view.zoomBy(1)}
    >
      <ZoomIcon />
    </RepeatingButton>
    <RepeatingButton
      label={messages.zoomOut}
      isDisabled={!view.canShrink}
      onPress={() => view.zoomBy(-1)}
    >
      <ZoomOutIcon />
    </RepeatingButton>
    <span className={styles.gap} />
    <UndoButtons history={history} />
  </div>
));

const Actions = observer(({ editor }: { editor: LayoutEditor }) => {
  async function resize(): Promise<void> {
    const size = await askCanvasSize(editor.layout);
    // No answer leaves the canvas as it is. A resize that was done also marks the size as chosen,
    // and from then on `finished` no longer clips the canvas to its panels.
    if (size) tellUnless(editor.resize(size));
  }
  async function add(): Promise<void> {
    // Read before the sheet opens. The button is disabled without a free port, so the sheet has a
    // first one to begin with.
    const { freePorts, layout } = editor;
    // The last panel is the model for the new one; on an empty canvas `at(-1)` gives `undefined`,
    // and the size begins at 0 × 0.
    const panel = await askNewPanel(freePorts, layout, layout.ledPanels.at(-1));
    if (panel) tellUnless(editor.add(panel));
  }
  return (
    <>
      <p className={styles.hint}>{editor.hasPanels && messages.holdPanelToMove}</p>
      <div className={styles.actions}>
        <IconLabelButton icon={ResizeIcon} label={messages.resizeCanvas} onPress={resize} />
        <IconLabelButton
          icon={FitIcon}
          label={messages.clip}
          isDisabled={!editor.canFit}
          onPress={() => editor.fit()}
        />
        <IconLabelButton
          icon={AddIcon}
          label={messages.addLedPanel}
          isFirst={!editor.hasPanels}
          isDisabled={!editor.canAdd}
          onPress={add}
        />
      </div>
    </>
  );
});
