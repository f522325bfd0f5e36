import type { LedSize } from '../../../base/leds';
import { IconButton } from '../../../common/button/IconButton';
import { PressableArea } from '../../../common/button/PressableArea';
import { LivePicture } from '../../../common/canvas/LivePicture';
import { MoreIcon } from '../../../common/icon/icons';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { studio } from '../../../light/picture/studio';
import type { EffectDocument } from '../../../panel/documents/EffectDocument';
import { sizeOfDrawing } from '../../../panel/documents/sizeOfDrawing';
import { drawingFor } from '../../playsAlone';
import { nameOfEffect } from '../nameOfEffect';
import styles from './EffectTile.module.css';

interface EffectTileProps {
  effect: EffectDocument;
  /** What it would play on. */
  panel?: LedSize | undefined;
  light?: Light | undefined;
  onPress: () => void;
  /** What else can be done with it: behind its dots, and when it is held. */
  onMenu?: (() => void) | undefined;
}

/** Larger ones would be specks in so small a picture. */
const LONGEST = 32;

const SQUARE = { width: LONGEST, height: LONGEST };

/** What was drawn or chosen for a panel keeps its shape; all else fills any. */
function sizeFor(effect: EffectDocument, panel: LedSize = SQUARE): LedSize {
  const { width, height } = sizeOfDrawing(effect) ?? panel;
  const scale = Math.min(1, LONGEST / Math.max(width, height));
  const scaled = (side: number) => Math.max(1, Math.round(side * scale));
  return { width: scaled(width), height: scaled(height) };
}

/** An effect as it plays, with its name. */
export const EffectTile = ({ effect, panel, light, onPress, onMenu }: EffectTileProps) => {
  const name = nameOfEffect(effect);
  return (
    <li className={styles.tile}>
      <PressableArea className={styles.main} onPress={onPress} onLongPress={onMenu}>
        <span className={styles.picture}>
          <LivePicture
            studio={studio}
            drawing={drawingFor(light)}
            settings={{ document: effect, ...sizeFor(effect, panel) }}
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
