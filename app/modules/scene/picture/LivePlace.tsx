import { observer } from 'mobx-react-lite';
import type { Light } from '../../../light/Light';
import styles from './LivePlace.module.css';
import { usePictureOf } from './pictureOf';
import { SceneView } from './SceneView';

/** Behind the name of a light, down to the rounded edge of the panel below. */
export const LivePlace = observer(({ light }: { light: Light }) => (
  <div className={styles.place}>
    <SceneView light={light} picture={usePictureOf(light)} className={styles.picture} />
  </div>
));
