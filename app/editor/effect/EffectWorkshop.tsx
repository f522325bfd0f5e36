import { observer } from 'mobx-react-lite';
import { type CSSProperties, type MouseEvent, useEffect, useRef, useState } from 'react';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { showToast } from '../../common/notice/toasts';
import { messages } from '../../l10n/messages';
import { workUndisturbed } from '../../light/connect/undisturbed';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { useModel } from '../../shell/pages/useModel';
import { useLeaveHandler, usePage } from '../../shell/pages/usePage';
import { mayForget } from '../mayForget';
import { undoByKeys } from '../undoByKeys';
import { EffectBar } from './EffectBar';
import styles from './EffectWorkshop.module.css';
import { LayerBar } from './layers/LayerBar';
import { LayerList } from './layers/LayerList';
import { LayerPanels } from './layers/LayerPanels';
import { nameOfEffect } from './nameOfEffect';
import { limitsOf, openWorkshop, toolPropsOf, type WorkshopParts } from './openWorkshop';
import { PanelBrightness } from './PanelBrightness';
import { Preview } from './Preview';
import { SendButton } from './SendButton';
import { saveEffect, storeEffect } from './saveEffect';

export const EffectWorkshop = observer((parts: WorkshopParts) => {
  const { light, layout, tool } = parts;
  const page = usePage();
  useEffect(workUndisturbed, []);
  const limits = limitsOf(tool);
  const [isOnTab, setOnTab] = useState(false);
  const sent = useRef<{ document: EffectDocument; name: string }>(undefined);
  const { editor, panel, layers } = useModel((lifetime) => openWorkshop(lifetime, page, parts));
  const { history, document } = editor;

  /**
   * A light can't give back the effect that it has taken, so the phone keeps the effect, too, to be changed later. It
   * is a new one beside the effect that it was made of, as it is in the light.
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

  /** A tap on anything but a layer means that people are done with the layer. */
  function leaveLayer({ target }: MouseEvent): void {
    const isDone = layers.layer && !layers.panel;
    if (isDone && !(target as Element).closest('[data-layer]')) layers.close();
  }

  const [first] = document.layers;
  const edited = tool && first && tool.edits.includes(first.animation.name) ? tool : undefined;
  // What has a tool of its own isn't among the layers.
  const from = edited && !edited.tab ? 1 : 0;
  const toolProps = toolPropsOf(editor, panel);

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
          <Preview document={document} light={light} layout={layout} />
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
