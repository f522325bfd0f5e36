import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { Button } from '../../common/button/Button';
import { AddFavoriteIcon, RecordIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/messages';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import type { PanelTarget } from '../PanelTarget';
import styles from './SendButton.module.css';
import { sendEffect } from './sendEffect';

interface SendButtonProps {
  /** Nothing while it is still made. */
  effect: EffectDocument | undefined;
  panel: PanelTarget;
  /** The panel has taken it, and calls it so. */
  onSent?: (effect: EffectDocument, name: string) => void;
}

/** Has the panel keep the effect. What follows the music needs the phone. */
export const SendButton = observer(({ effect, panel, onSent }: SendButtonProps) => {
  const { controller } = panel.light;
  const isSending = useRef(false);
  if (!panel.canBeLive || effect?.category === 'musical') return null;
  async function send(): Promise<void> {
    // A quick second tap comes before the page shows that it is busy.
    if (!effect || isSending.current) return;
    isSending.current = true;
    try {
      const name = await sendEffect(effect, panel);
      if (name) onSent?.(effect, name);
    } finally {
      isSending.current = false;
    }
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
