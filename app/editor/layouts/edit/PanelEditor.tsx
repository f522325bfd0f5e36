/*
 * Holds the editor of one layout for as long as its page is open, and decides how the page may be
 * left. The editor begins with the draft if there is one, but compares with the layout that was
 * opened, so a draft that differs and has panels can be saved at once. Saving and leaving both end
 * with `history.giveUp()`.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../common/button/IconButton';
import { SaveIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { messages } from '../../../l10n/messages';
import type { LedPanelLayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { useModel } from '../../../shell/pages/useModel';
import { useLeaveHandler, usePage } from '../../../shell/pages/usePage';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { keepDraft } from '../../keepDraft';
import { mayForget } from '../../mayForget';
import type { OpenedDraft } from '../../offerDraft';
import { layoutEditor } from '../../pages';
import { LayoutEditor } from './LayoutEditor';
import { encodeDraft } from './openDraft';
import { PanelBench } from './PanelBench';
import { saveLayout } from './saveLayout';

interface PanelEditorProps extends OpenedDraft<LedPanelLayoutDiagram> {
  title: string;
  layout: LedPanelLayoutDiagram;
}

export const PanelEditor = observer(({ title, layout, draftName, draft }: PanelEditorProps) => {
  const page = usePage(layoutEditor);
  const editor = useModel((lifetime) => {
    const made = new LayoutEditor(layout, draft);
    keepDraft(lifetime, {
      files: services.get(PlatformService).files,
      // Name and content are functions, so that they are read when they are needed: `made.layout`
      // is another object after each change.
      name: () => draftName,
      history: made.history,
      encode: () => encodeDraft(made.layout),
    });
    return made;
  });
  const { history } = editor;

  async function save(): Promise<void> {
    // Saves `finished` and not `layout`, which clips a canvas whose size nobody has chosen.
    const saved = await saveLayout(editor.finished);
    // Nothing was saved: the page stays open, and the history is kept.
    if (!saved) return;
    history.giveUp();
    page.close(saved);
  }

  useLeaveHandler(async () => {
    // Asks only if something would be lost; an empty canvas or an unchanged layout is left without
    // a question.
    const leaves = !editor.hasNews || (await mayForget(messages.layoutNotSavedConfirmExit));
    // Whoever decides to stay keeps the history.
    if (leaves) history.giveUp();
    return leaves;
  });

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
      <PanelBench editor={editor} />
    </PageFrame>
  );
});
