import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type CSSProperties, type MouseEvent, useEffect, useRef, useState } from 'react';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { showToast } from '../../common/notice/toasts';
import { messages } from '../../l10n/messages';
import { workUndisturbed } from '../../light/connect/undisturbed';
import { encodeDocument } from '../../panel/documents/documentText';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import type { PropertiesOf } from '../../shell/pages/page';
import { useModel } from '../../shell/pages/useModel';
import { useLeaveHandler, usePage } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { comeBackTo } from '../comeBackTo';
import { keepDraft } from '../keepDraft';
import { mayForget } from '../mayForget';
import type { OpenedDraft } from '../offerDraft';
import { PanelTarget } from '../PanelTarget';
import type { effectEditor } from '../pages';
import { undoByKeys } from '../undoByKeys';
import { EffectBar } from './EffectBar';
import { EffectEditor } from './EffectEditor';
import styles from './EffectWorkshop.module.css';
import { encodeBeside } from './encodeEffect';
import { LayerBar } from './layers/LayerBar';
import { LayerChoice } from './layers/LayerChoice';
import { LayerList } from './layers/LayerList';
import { LayerPanels } from './layers/LayerPanels';
import { nameOfEffect } from './nameOfEffect';
import { draftNameOf } from './openDraft';
import { PanelBrightness } from './PanelBrightness';
import { Preview } from './Preview';
import { SendButton } from './SendButton';
import { saveEffect, storeEffect } from './saveEffect';
import type { Tool, ToolProps } from './Tool';

type Parts = PropertiesOf<typeof effectEditor> &
  // biome-ignore lint/suspicious/noExplicitAny: each tool has settings of its own
  OpenedDraft<EffectDocument> & { tool: Tool<any> | undefined };

/** How many layers an effect can have, and how many of them it can't do without. */
const limitsOf = (tool: Parts['tool']) =>
  tool ? { fixed: 1, most: 1 + (tool.layersAbove ?? 0) } : { fixed: 0, most: 3 };

export const EffectWorkshop = observer((parts: Parts) => {
  const { light, layout, document: opened, isAmongOthers, draft, tool } = parts;
  const page = usePage();
  useEffect(workUndisturbed, []);
  const limits = limitsOf(tool);
  const [isOnTab, setOnTab] = useState(false);
  const sent = useRef<{ document: EffectDocument; name: string }>(undefined);
  const { editor, panel, layers } = useModel((lifetime) => {
    const made = new EffectEditor(opened, draft);
    const target = new PanelTarget(light, layout, {
      followsMusic: opened.category === 'musical',
    });
    keepDraft(lifetime, {
      files: services.get(PlatformService).files,
      name: () => draftNameOf(made.document),
      history: made.history,
      encode: () => encodeDocument(made.document),
      encodeBeside: () => encodeBeside(made.document),
    });
    comeBackTo(lifetime, {
      light,
      opened: () => ({
        layout,
        document: made.stored,
        ...(isAmongOthers && { isAmongOthers }),
      }),
      id: () => made.document.id,
    });
    // Whoever draws on a board sees the finished drawing there, not how it comes about.
    if (!tool?.Board) {
      const follow = (document: EffectDocument) => target.show(document);
      // A name doesn't change what it looks like.
      const equals = (one: EffectDocument, other: EffectDocument) => one.layers === other.layers;
      const start = () => reaction(() => made.document, follow, { equals, fireImmediately: true });
      // A page above this one may have the panel show something of its own.
      lifetime.add(whileShown(page, start));
    }
    lifetime.add(target.followPage(page));
    void target.setLive(target.isFree);
    return { editor: made, panel: target, layers: new LayerChoice(made, limits.fixed) };
  });
  const { history, document } = editor;

  /**
   * A light can't give back what it has taken: the phone keeps it, too, to be changed later. It stands
   * beside the effect that it was made of, as it does in the light.
   */
  async function keepSent(): Promise<boolean> {
    const { document: shown, name } = sent.current ?? {};
    if (!name || shown !== editor.document) return false;
    return (await storeEffect({ ...shown, id: undefined }, name)) !== undefined;
  }

  useLeaveHandler(async () => {
    const leaves =
      !editor.hasNews() ||
      (await keepSent()) ||
      (await mayForget(messages.effectNotSavedExitPrompt));
    if (leaves) history.giveUp();
    return leaves;
  });

  async function save(): Promise<void> {
    history.endDrag();
    const stored = await saveEffect(editor.document);
    if (!stored) return;
    // The panel goes on with it until somebody leaves.
    editor.keepAs(stored);
    showToast(messages.savedInRecentEffects, { position: 'bottom' });
  }

  /** Whoever taps anything but a layer is done with it. */
  function leaveLayer({ target }: MouseEvent): void {
    const isDone = layers.layer && !layers.panel;
    if (isDone && !(target as Element).closest('[data-layer]')) layers.close();
  }

  const [first] = document.layers;
  const edited = tool && first && tool.edits.includes(first.animation.name) ? tool : undefined;
  // What has a tool of its own isn't among the layers.
  const from = edited && !edited.tab ? 1 : 0;
  const toolProps = {
    animation: first?.animation,
    panel,
    history,
    change: (settings: object) => editor.changeSettings(0, settings),
    changeBelow: (settings: object, onTop: (undone: object) => object) =>
      editor.changeSettingsBelow(0, settings, onTop),
    drag: (settings: object) => editor.dragSettings(0, settings),
    endDrag: () => history.endDrag(),
  } as ToolProps;

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: shortcuts for what has its buttons above
    <div className={styles.page} onKeyDown={undoByKeys(history)} onClickCapture={leaveLayer}>
      <EffectBar editor={editor} panel={panel} onSave={save} />
      <div
        className={styles.stage}
        data-drawn={edited?.Board ? true : undefined}
        style={{ '--shape': layout.width / layout.height } as CSSProperties}
      >
        {edited?.Board ? (
          <edited.Board {...toolProps} />
        ) : (
          <Preview document={document} layout={layout} />
        )}
      </div>
      <div className={styles.tools}>
        {layers.panel && <LayerPanels layers={layers} panel={layout} />}
        {/* What tools have begun, such as music, goes on meanwhile. */}
        <div className={styles.controls} hidden={layers.panel !== undefined}>
          <PanelBrightness light={light} />
          {tool?.tab && (
            <SegmentedSwitch
              label={nameOfEffect(document)}
              isWide
              value={isOnTab}
              segments={[
                { value: false, label: messages.layers },
                { value: true, label: messages[tool.tab] },
              ]}
              onChange={setOnTab}
            />
          )}
          {edited && (
            <div className={styles.tool} hidden={edited.tab !== undefined && !isOnTab}>
              <edited.Controls {...toolProps} />
            </div>
          )}
          {!isOnTab && limits.most > from && (
            <LayerList layers={layers} from={from} most={limits.most} panel={layout} />
          )}
        </div>
        {!layers.panel &&
          (layers.layer ? (
            <LayerBar layers={layers} />
          ) : (
            <SendButton
              effect={document}
              panel={panel}
              onSent={(effect, name) => {
                sent.current = { document: effect, name };
              }}
            />
          ))}
      </div>
    </div>
  );
});
