import { observer } from 'mobx-react-lite';
import type { Argb } from '../../base/color';
import { ProductPicture } from '../../common/picture/ProductPicture';
import { familyOf } from '../../device/families/familyOf';
import type { Light } from '../../light/Light';
import { LightPreview } from '../../light/picture/LightPreview';
import { lightColors } from '../../light/picture/lightColors';
import styles from './BarPicture.module.css';

/** So many wall lights side by side are as wide as the page, as they are on a wall. */
const WALL_LIGHTS = 4;

/** A light bar or wall lights in their colors, before the wall that they light. */
export const BarPicture = observer(({ light: { state, model } }: { light: Light }) => {
  const drawing = familyOf(model).picture;
  const colors = lightColors(state, model);
  const count = drawing === 'wallLight' ? WALL_LIGHTS : 1;
  return (
    <div className={styles.picture}>
      <LightPreview lights={state} model={model} shape="page" className={styles.light} />
      <div className={styles.product}>
        {Array.from({ length: count }, (_, place) => (
          <ProductPicture
            // biome-ignore lint/suspicious/noArrayIndexKey: a lamp is its place
            key={place}
            drawing={drawing}
            colors={partOf(colors, place, count)}
            isOn={state.isLightOn}
          />
        ))}
      </div>
    </div>
  );
});

/** What runs through all of them is on each in part. */
function partOf(colors: readonly Argb[], place: number, count: number): readonly Argb[] {
  const at = (share: number) => Math.floor((share * colors.length) / count);
  return colors.slice(at(place), Math.max(at(place + 1), at(place) + 1));
}
