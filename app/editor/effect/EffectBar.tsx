import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { RedoIcon, SaveIcon, ShowLiveIcon, UndoIcon } from '../../common/icon/icons';
import { TopBar } from '../../common/page/TopBar';
import { Spinner } from '../../common/waiting/Spinner';
import { messages } from '../../l10n/messages';
import type { PanelTarget } from '../PanelTarget';
import styles from './EffectBar.module.css';
import type { EffectEditor } from './EffectEditor';
import { nameOfEffect } from './nameOfEffect';

interface EffectBarProps {
  editor: EffectEditor;
  panel: PanelTarget;
  onSave: () => void;
}

export const EffectBar = observer(({ editor, panel, onSave }: EffectBarProps) => {
  const { history, document } = editor;
  return (
    <TopBar
      title={<span className={styles.title}>{nameOfEffect(document)}</span>}
      actions={
        <>
          <IconButton
            label={messages.undo}
            isDisabled={!history.canUndo}
            onPress={() => history.undo()}
          >
            <UndoIcon />
          </IconButton>
          <IconButton
            label={messages.redo}
            isDisabled={!history.canRedo}
            onPress={() => history.redo()}
          >
            <RedoIcon />
          </IconButton>
          {panel.canBeLive && (
            <IconButton
              label={messages.showOnPanel}
              aria-pressed={panel.isLive}
              className={styles.live}
              onPress={() => void panel.setLive(!panel.isLive)}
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
