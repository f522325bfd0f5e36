import { PressableArea } from '../../../common/button/PressableArea';
import { ProductPicture } from '../../../common/picture/ProductPicture';
import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import { familyOf } from '../../../device/families/familyOf';
import styles from './ModelTile.module.css';

export interface ModelTileProps {
  model: DeviceModel;
  isWide?: boolean;
  onPress: () => void;
}

export function ModelTile({ model, isWide = false, onPress }: ModelTileProps) {
  return (
    <PressableArea
      className={isWide ? `${styles.tile} ${styles.wide}` : styles.tile}
      onPress={onPress}
    >
      <span className={styles.picture}>
        <ProductPicture drawing={familyOf(model).picture} />
      </span>
      <span className={styles.name}>{model.name}</span>
    </PressableArea>
  );
}
