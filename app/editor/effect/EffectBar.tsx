import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { SaveIcon, ShowLiveIcon } from '../../common/icon/icons';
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
