import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { AddFavoriteIcon, RecordIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/messages';
import type { PanelTarget } from '../PanelTarget';
import type { EffectEditor } from './EffectEditor';
import styles from './SendButton.module.css';
import { sendEffect } from './sendEffect';

interface SendButtonProps {
  editor: EffectEditor;
  panel: PanelTarget;
}

/** Has the panel keep the effect. What follows the music needs the phone. */
export const SendButton = observer(({ editor, panel }: SendButtonProps) => {
  const { controller } = panel.light;
  if (!panel.canBeLive || editor.document.category === 'musical') return null;
  const isRecorded = controller?.family.drawings === 'frames';
  return (
    <div className={styles.place}>
      <Button
        icon={isRecorded ? RecordIcon : AddFavoriteIcon}
        isDisabled={!editor.hasContent || panel.light.link !== 'connected'}
        onPress={() => void sendEffect(editor.document, panel)}
      >
        {isRecorded ? messages.rec : messages.addToFavorites}
      </Button>
    </div>
  );
});
