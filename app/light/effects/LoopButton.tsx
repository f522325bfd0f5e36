/*
 * Offers a toggle that starts or ends the model's loop, and reads its pressed state back from the
 * model.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { LoopIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/lightMessages';
import type { EffectsModel } from './EffectsModel';
import styles from './EffectsView.module.css';

/** Has the light go through the effects by itself, where it can. */
export const LoopButton = observer(({ model }: { model: EffectsModel }) => {
  // A list that allows looping but holds a single effect gets no button either.
  if (!model.canLoop) return null;
  return (
    <IconButton
      label={messages.loopAllEffects}
      aria-pressed={model.isLooping}
      className={styles.action}
      onPress={() => void model.toggleLoop()}
    >
      <LoopIcon />
    </IconButton>
  );
});
