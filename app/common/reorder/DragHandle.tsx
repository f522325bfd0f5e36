import { DragHandleIcon } from '../icon/icons';
import styles from './DragHandle.module.css';

/** Where a row of a `ReorderGrid` can be taken and moved at once; elsewhere it has to be held first. */
export const DragHandle = () => (
  <span aria-hidden="true" data-drag-handle="" className={styles.handle}>
    <DragHandleIcon />
  </span>
);
