import { SearchIcon } from '../../common/icon/icons';
import { Radar } from '../../common/picture/Radar';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { ModelPicture } from '../picture/ModelPicture';
import styles from './LightRadar.module.css';

export interface LightRadarProps {
  /** In pixels. */
  size: number;
  /** What is looked for; without it, any light is. */
  model?: DeviceModel | undefined;
  /** Nothing is looked for any more. */
  isOver?: boolean;
}

/** Rings that spread while the app looks for a light or waits for one. */
export function LightRadar({ size, model, isOver = false }: LightRadarProps) {
  return (
    <Radar size={size} isOver={isOver}>
      <span className={styles.middle} data-any={model === undefined || undefined}>
        {model ? (
          <span className={styles.product}>
            <ModelPicture model={model} />
          </span>
        ) : (
          <SearchIcon />
        )}
      </span>
    </Radar>
  );
}
