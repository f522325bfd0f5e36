import { PressableArea } from '../../../common/button/PressableArea';
import { ProductPicture } from '../../../common/picture/ProductPicture';
import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import { familyOf } from '../../../device/families/familyOf';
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
        <ProductPicture drawing={familyOf(model).picture} />
      </span>
      <span className={styles.name}>{model.name}</span>
      {details && <span className={styles.details}>{details}</span>}
      {lights && <span className={styles.lights}>{lights}</span>}
    </PressableArea>
  );
}
