import { reaction } from 'mobx';
import { encodeDocument } from '../../panel/documents/documentText';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import type { Lifetime } from '../../shell/Lifetime';
import type { OpenPage } from '../../shell/pages/OpenPage';
import type { PropertiesOf } from '../../shell/pages/page';
import { whileShown } from '../../shell/pages/whileShown';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { comeBackTo } from '../comeBackTo';
import { keepDraft } from '../keepDraft';
import type { OpenedDraft } from '../offerDraft';
import { PanelTarget } from '../PanelTarget';
import type { effectEditor } from '../pages';
import { EffectEditor } from './EffectEditor';
import { encodeBeside } from './encodeEffect';
import { LayerChoice } from './layers/LayerChoice';
import { draftNameOf, draftOf } from './openDraft';
import type { Tool, ToolProps } from './Tool';

export type WorkshopParts = PropertiesOf<typeof effectEditor> &
  // biome-ignore lint/suspicious/noExplicitAny: each tool has settings of its own
  OpenedDraft<EffectDocument> & { tool: Tool<any> | undefined };

/** How many layers an effect can have, and how many of them it can't do without. */
export const limitsOf = (tool: WorkshopParts['tool']) =>
  tool ? { fixed: 1, most: 1 + (tool.layersAbove ?? 0) } : { fixed: 0, most: 3 };

/** An effect on its page: shown on its panel, and there again whatever happens to the page. */
export function openWorkshop(
  lifetime: Lifetime,
  page: Pick<OpenPage, 'onTop'>,
  { light, layout, document: opened, isAmongOthers, draft, tool }: WorkshopParts,
) {
  const editor = new EffectEditor(opened, draft);
  const panel = new PanelTarget(light, layout, { followsMusic: opened.category === 'musical' });
  keepDraft(lifetime, {
    files: services.get(PlatformService).files,
    name: () => draftNameOf(editor.document),
    history: editor.history,
    encode: () => draftOf(editor.document, encodeDocument(editor.document)),
    encodeBeside: async () => draftOf(editor.document, await encodeBeside(editor.document)),
  });
  comeBackTo(lifetime, {
    light,
    opened: () => ({
      layout,
      document: editor.stored,
      ...(isAmongOthers && { isAmongOthers }),
    }),
  });
  // On a board, people see the finished drawing on the panel, not how it comes about.
  if (!tool?.Board) {
    const follow = (document: EffectDocument) => panel.show(document);
    // A name doesn't change what it looks like.
    const equals = (one: EffectDocument, other: EffectDocument) => one.layers === other.layers;
    const start = () => reaction(() => editor.document, follow, { equals, fireImmediately: true });
    // A page above this one may have the panel show something of its own.
    lifetime.add(whileShown(page, start));
  }
  lifetime.add(panel.followPage(page));
  void panel.begin();
  return { editor, panel, layers: new LayerChoice(editor, limitsOf(tool).fixed) };
}

/** What the effect's tool works with: it edits the lowest layer. */
export const toolPropsOf = (editor: EffectEditor, panel: PanelTarget): ToolProps =>
  ({
    animation: editor.document.layers[0]?.animation,
    panel,
    history: editor.history,
    change: (settings: object) => editor.changeSettings(0, settings),
    changeBelow: (settings: object, onTop: (undone: object) => object) =>
      editor.changeSettingsBelow(0, settings, onTop),
    drag: (settings: object) => editor.dragSettings(0, settings),
    endDrag: () => editor.history.endDrag(),
  }) as ToolProps;
