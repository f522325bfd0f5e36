import { observer } from 'mobx-react-lite';
import { IconLabelButton } from '../../../common/button/IconLabelButton';
import {
  AnimationIcon,
  CloseIcon,
  CustomEffectIcon,
  DeleteIcon,
  GradientIcon,
  SpeedIcon,
} from '../../../common/icon/icons';
import { effectText } from '../../../l10n/effectText';
import { messages } from '../../../l10n/messages';
import styles from './LayerBar.module.css';
import type { LayerChoice } from './LayerChoice';

/** What can be done with the chosen layer. */
export const LayerBar = observer(({ layers }: { layers: LayerChoice }) => (
  <div
    role="toolbar"
    aria-label={messages.settingsOf(effectText(layers.layer?.animation.name ?? ''))}
    className={styles.bar}
    data-layer
  >
    <div className={styles.half}>
      <IconLabelButton icon={CloseIcon} label={messages.close} onPress={() => layers.close()} />
      <IconLabelButton
        icon={AnimationIcon}
        label={messages.animation}
        onPress={() => layers.open('animation')}
      />
      <IconLabelButton
        icon={GradientIcon}
        label={messages.blend}
        isDisabled={!layers.canBlend}
        onPress={() => layers.open('blend')}
      />
    </div>
    <div className={styles.half}>
      <IconLabelButton
        icon={SpeedIcon}
        label={messages.speed}
        isDisabled={!layers.hasSpeed}
        onPress={() => layers.open('speed')}
      />
      <IconLabelButton
        icon={CustomEffectIcon}
        label={messages.adjust}
        onPress={() => layers.open('settings')}
      />
      <IconLabelButton
        icon={DeleteIcon}
        label={messages.remove}
        isDisabled={!layers.canRemove}
        onPress={() => layers.remove()}
      />
    </div>
  </div>
));
