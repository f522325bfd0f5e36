import { observer } from 'mobx-react-lite';
import { ProductPicture } from '../../common/picture/ProductPicture';
import { familyOf } from '../../device/families/familyOf';
import type { Light } from '../../light/Light';
import { LightPreview } from '../../light/picture/LightPreview';
import { lightColors } from '../../light/picture/lightColors';
import styles from './BarPicture.module.css';

/** A light bar or a wall light in its colors, before the wall that it lights. */
export const BarPicture = observer(({ light: { state, model } }: { light: Light }) => (
  <div className={styles.picture}>
    <LightPreview lights={state} model={model} shape="page" className={styles.light} />
    <div className={styles.product}>
      <ProductPicture
        drawing={familyOf(model).picture}
        colors={lightColors(state, model)}
        isOn={state.isLightOn}
      />
    </div>
  </div>
));
