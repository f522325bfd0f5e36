/*
 * Shows every material as a moving picture in a grid that suits the panel's shape, and reports the
 * name of the one that is pressed.
 */
import type { CSSProperties } from 'react';
import { clamp } from '../../base/interpolation';
import type { LedSize } from '../../base/leds';
import { PressableArea } from '../../common/button/PressableArea';
import { LivePicture } from '../../common/canvas/LivePicture';
import { type MaterialName, materialNames } from '../../panel/engines/materials/materials';
import { studio } from '../picture/studio';
import styles from './MaterialGrid.module.css';
import { materialText } from './materialText';

export interface MaterialGridProps {
  /** Each is drawn as this panel would show it. */
  panel: LedSize;
  onChoose: (name: MaterialName) => void;
}

/** The moving pictures that come with the app. */
export function MaterialGrid({ panel, onChoose }: MaterialGridProps) {
  const { width, height } = panel;
  const ratio = width / height;
  // The wider the panel, the fewer the columns, from 1 to 5: 16 by 16 gives 3, 32 by 8 rounds 0.75
  // to 1, and 8 by 32 comes to 12, which is cut to 5. Both values reach the style sheet as custom
  // properties.
  const style = { '--columns': clamp(Math.round(3 / ratio), 1, 5), '--ratio': ratio };
  return (
    <div className={styles.grid} style={style as CSSProperties}>
      {materialNames.map((name) => (
        <PressableArea
          key={name}
          label={materialText(name)}
          className={styles.material}
          onPress={() => onChoose(name)}
        >
          <LivePicture
            studio={studio}
            drawing="material"
            settings={{ document: name, width, height }}
            isMoving
          />
        </PressableArea>
      ))}
    </div>
  );
}
