import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { AddFavoriteIcon, RecordIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/messages';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import type { PanelTarget } from '../PanelTarget';
import styles from './SendButton.module.css';
import { sendEffect } from './sendEffect';

interface SendButtonProps {
  /** Nothing while there is nothing to see. */
  effect: EffectDocument | undefined;
  panel: PanelTarget;
  /** The panel has taken it, and calls it so. */
  onSent?: (effect: EffectDocument, name: string) => void;
}

/** Has the panel keep the effect. What follows the music needs the phone. */
export const SendButton = observer(({ effect, panel, onSent }: SendButtonProps) => {
  const { controller } = panel.light;
  if (!panel.canBeLive || effect?.category === 'musical') return null;
  async function send(): Promise<void> {
    const name = effect && (await sendEffect(effect, panel));
    if (name) onSent?.(effect, name);
  }
  const isRecorded = controller?.family.drawings === 'frames';
  return (
    <div className={styles.place}>
      <Button
        icon={isRecorded ? RecordIcon : AddFavoriteIcon}
        isDisabled={!effect || panel.light.link !== 'connected'}
        onPress={() => void send()}
      >
        {isRecorded ? messages.rec : messages.addToFavorites}
      </Button>
    </div>
  );
});
