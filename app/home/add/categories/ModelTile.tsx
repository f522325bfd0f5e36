import { PressableArea } from '../../../common/button/PressableArea';
import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import { ModelPicture } from '../../../light/picture/ModelPicture';
import styles from './ModelTile.module.css';

export interface ModelTileProps {
  model: DeviceModel;
  isWide?: boolean;
  details?: string;
  /** The user's own lights of this kind: many kinds look the same, and few know their names. */
  lights?: string;
  /** Chosen or not, where the choice stays on the page. */
  isChosen?: boolean;
  onPress: () => void;
}

export function ModelTile({
  model,
  isWide = false,
  details,
  lights,
  isChosen,
  onPress,
}: ModelTileProps) {
  return (
    <PressableArea
      className={isWide ? `${styles.tile} ${styles.wide}` : styles.tile}
      {...(isChosen !== undefined && { 'aria-pressed': isChosen })}
      onPress={onPress}
    >
      <span className={styles.picture}>
        <ModelPicture model={model} />
      </span>
      <span className={styles.name}>{model.name}</span>
      {details && <span className={styles.details}>{details}</span>}
      {lights && <span className={styles.lights}>{lights}</span>}
    </PressableArea>
  );
}
