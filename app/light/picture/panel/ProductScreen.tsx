import { Suspense } from 'react';
import { lazyView } from '../../../common/code/lazyView';
import { familyOf } from '../../../device/families/familyOf';
import type { PanelScreenProps } from './PanelScreen';
import styles from './ProductScreen.module.css';

/** Loaded on demand: people without a matrix need nothing of what panels play. */
const PanelScreen = lazyView(async () => (await import('./PanelScreen')).PanelScreen);

/** Lies over the picture of a product in the same box: a matrix shows there what it plays. */
export const ProductScreen = (props: PanelScreenProps) =>
  familyOf(props.model).picture === 'matrix' ? (
    <span className={styles.product}>
      <Suspense>
        <PanelScreen {...props} />
      </Suspense>
    </span>
  ) : null;
