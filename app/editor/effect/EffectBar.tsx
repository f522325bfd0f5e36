/*
 * Shows the name of the effect with undo, the live switch and saving. It keeps no state: the
 * buttons follow the editor and the panel, which are observed, and saving is left to `onSave`. The
 * live switch is there only for panels that can be live.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { SaveIcon, ShowLiveIcon } from '../../common/icon/icons';
import { showBriefToast } from '../../common/notice/toasts';
import { TopBar } from '../../common/page/TopBar';
import { Spinner } from '../../common/waiting/Spinner';
import { messages } from '../../l10n/messages';
import type { PanelTarget } from '../PanelTarget';
import { UndoButtons } from '../UndoButtons';
import styles from './EffectBar.module.css';
import type { EffectEditor } from './EffectEditor';
import { nameOfEffect } from './nameOfEffect';

interface EffectBarProps {
  editor: EffectEditor;
  panel: PanelTarget;
  onSave: () => void;
}

/** The button has no text of its own. */
function toggleLive(panel: PanelTarget): void {
  // Fixed before the call, which may change `isLive` itself. The promise isn't awaited: the toast
  // comes only if the panel has switched by the time the call returns. If `take` is still waiting
  // then, no toast claims that the preview is on.
  const wanted = !panel.isLive;
  void (wanted ? panel.take() : panel.setLive(false));
  if (panel.isLive === wanted) showBriefToast(messages[wanted ? 'previewOn' : 'previewOff']);
}

export const EffectBar = observer(({ editor, panel, onSave }: EffectBarProps) => {
  const { history, document } = editor;
  return (
    <TopBar
      title={<span className={styles.title}>{nameOfEffect(document)}</span>}
      actions={
        <>
          <UndoButtons history={history} />
          {panel.canBeLive && (
            <IconButton
              label={messages.showOnPanel}
              aria-pressed={panel.isLive}
              className={styles.live}
              onPress={() => toggleLive(panel)}
            >
              {panel.isSending ? <Spinner /> : <ShowLiveIcon />}
            </IconButton>
          )}
          <IconButton label={messages.save} isDisabled={!editor.canSave} onPress={onSave}>
            <SaveIcon />
          </IconButton>
        </>
      }
    />
  );
});
