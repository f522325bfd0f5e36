import { observer } from 'mobx-react-lite';
import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import { familyOf } from '../../../device/families/familyOf';
import type { LightState } from '../../Light';
import { PanelPreview } from './PanelPreview';
import styles from './ProductScreen.module.css';

export interface ProductScreenProps {
  lights: LightState;
  model: DeviceModel;
}

/** As many lights as the small picture of a matrix has. */
const size = { width: 11, height: 8 };

/** Lies over the picture of a product in the same box: a matrix shows there what it plays. */
export const ProductScreen = observer(({ lights, model }: ProductScreenProps) =>
  familyOf(model).picture === 'matrix' ? (
    <span className={styles.product}>
      <PanelPreview
        lights={lights}
        model={model}
        isOn
        shape="tile"
        panel={size}
        className={styles.screen}
      />
    </span>
  ) : null,
);
