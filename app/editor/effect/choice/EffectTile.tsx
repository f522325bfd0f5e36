import { IconButton } from '../../../common/button/IconButton';
import { PressableArea } from '../../../common/button/PressableArea';
import { LivePicture } from '../../../common/canvas/LivePicture';
import { MoreIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import { studio } from '../../../light/picture/studio';
import type { EffectDocument } from '../../../panel/documents/EffectDocument';
import { nameOfEffect } from '../nameOfEffect';
import styles from './EffectTile.module.css';

interface EffectTileProps {
  effect: EffectDocument;
  onPress: () => void;
  /** What else can be done with it: behind its dots, and when it is held. */
  onMenu?: (() => void) | undefined;
}

const SIZE = { width: 32, height: 32 };

/** An effect as it plays, with its name. */
export const EffectTile = ({ effect, onPress, onMenu }: EffectTileProps) => {
  const name = nameOfEffect(effect);
  return (
    <li className={styles.tile}>
      <PressableArea className={styles.main} onPress={onPress} onLongPress={onMenu}>
        <span className={styles.picture}>
          <LivePicture
            studio={studio}
            drawing="document"
            settings={{ document: effect, ...SIZE }}
            isMoving
          />
        </span>
        <span className={styles.name}>{name}</span>
      </PressableArea>
      {onMenu && (
        <IconButton label={messages.optionsOf(name)} className={styles.menu} onPress={onMenu}>
          <MoreIcon />
        </IconButton>
      )}
    </li>
  );
};
