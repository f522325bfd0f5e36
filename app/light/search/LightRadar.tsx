import { SearchIcon } from '../../common/icon/icons';
import { ProductPicture } from '../../common/picture/ProductPicture';
import type { ProductDrawing } from '../../common/picture/productDrawings';
import { Radar } from '../../common/picture/Radar';
import styles from './LightRadar.module.css';

export interface LightRadarProps {
  /** In pixels. */
  size: number;
  /** Of the model that is looked for; without it, any light is. */
  drawing?: ProductDrawing | undefined;
}

/** Rings that spread while the app looks for a light or waits for one. */
export function LightRadar({ size, drawing }: LightRadarProps) {
  return (
    <Radar size={size}>
      <span className={styles.middle} data-any={drawing === undefined || undefined}>
        {drawing === undefined ? <SearchIcon /> : <ProductPicture drawing={drawing} />}
      </span>
    </Radar>
  );
}
