import { observer } from 'mobx-react-lite';
import type { KeyboardEvent } from 'react';
import { IconButton } from '../../../common/button/IconButton';
import { IconLabelButton } from '../../../common/button/IconLabelButton';
import { RepeatingButton } from '../../../common/button/RepeatingButton';
import {
  AddIcon,
  FitIcon,
  RedoIcon,
  ResizeIcon,
  SaveIcon,
  UndoIcon,
  ZoomIcon,
  ZoomOutIcon,
} from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import type { LedPanelLayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { useModel } from '../../../shell/pages/useModel';
import { useLeaveHandler, usePage } from '../../../shell/pages/usePage';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { keepDraft } from '../../keepDraft';
import { layoutEditor } from '../../pages';
import { askNewPanel } from './askNewPanel';
import { askCanvasSize } from './askSize';
import { BoardView } from './BoardView';
import { LayoutCanvas } from './LayoutCanvas';
import { LayoutEditor } from './LayoutEditor';
import { mayForget } from './mayForget';
import { encodeDraft, type OpenedDraft } from './openDraft';
import styles from './PanelEditor.module.css';
import { openPanel, tellUnless } from './PanelSheet';
import { saveLayout } from './saveLayout';

interface PanelEditorProps extends OpenedDraft {
  title: string;
  layout: LedPanelLayoutDiagram;
}

export const PanelEditor = observer(({ title, layout, draftName, draft }: PanelEditorProps) => {
  const page = usePage(layoutEditor);
  const { editor, view } = useModel((lifetime) => {
    const made = new LayoutEditor(layout, draft);
    keepDraft(lifetime, {
      files: services.get(PlatformService).files,
      name: draftName,
      history: made.history,
      encode: () => encodeDraft(made.layout),
    });
    return { editor: made, view: new BoardView(() => made.layout) };
  });
  const { history } = editor;

  async function save(): Promise<void> {
    const saved = await saveLayout(editor.layout);
    if (!saved) return;
    history.giveUp();
    page.close(saved);
  }

  useLeaveHandler(async () => {
    const leaves = !editor.hasNews || (await mayForget());
    if (leaves) history.giveUp();
    return leaves;
  });

  function press(event: KeyboardEvent): void {
    if (!(event.ctrlKey || event.metaKey) || event.key.toLowerCase() !== 'z') return;
    event.preventDefault();
    if (event.shiftKey) history.redo();
    else history.undo();
  }

  return (
    <PageFrame
      title={title}
      isFixed
      isUnpadded
      actions={
        <IconButton label={messages.save} isDisabled={!editor.hasNews} onPress={save}>
          <SaveIcon />
        </IconButton>
      }
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: shortcuts for what has its buttons below */}
      <div className={styles.editor} onKeyDown={press}>
        <LayoutCanvas
          editor={editor}
          view={view}
          onOpen={(panel) => void openPanel(editor, panel)}
        />
        <Tools editor={editor} view={view} />
        <Actions editor={editor} />
      </div>
    </PageFrame>
  );
});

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
    <IconButton label={messages.undo} isDisabled={!history.canUndo} onPress={() => history.undo()}>
      <UndoIcon />
    </IconButton>
    <IconButton label={messages.redo} isDisabled={!history.canRedo} onPress={() => history.redo()}>
      <RedoIcon />
    </IconButton>
  </div>
));

const Actions = observer(({ editor }: { editor: LayoutEditor }) => {
  async function resize(): Promise<void> {
    const size = await askCanvasSize(editor.layout);
    if (size) tellUnless(editor.resize(size));
  }
  async function add(): Promise<void> {
    const panel = await askNewPanel(editor.freePorts, editor.layout);
    if (panel) tellUnless(editor.add(panel));
  }
  return (
    <>
      <p className={styles.hint}>{editor.hasPanels && messages.holdPanelToMove}</p>
      <div className={styles.actions}>
        <IconLabelButton icon={ResizeIcon} label={messages.changeCanvasSize} onPress={resize} />
        <IconLabelButton
          icon={FitIcon}
          label={messages.fitToPanels}
          isDisabled={!editor.canFit}
          onPress={() => editor.fit()}
        />
        <IconLabelButton
          icon={AddIcon}
          label={messages.addLedPanel}
          isDisabled={!editor.canAdd}
          onPress={add}
        />
      </div>
    </>
  );
});
