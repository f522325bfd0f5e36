import type { ModalBoxProps } from '../overlay/ModalBox';
import { ModalFrame } from '../overlay/ModalFrame';
import styles from './DialogBox.module.css';

/** The box in the middle of the screen that every dialog stands in. */
export function DialogBox(props: Omit<ModalBoxProps, 'scrimClassName' | 'boxClassName'>) {
  return <ModalFrame {...props} scrimClassName={styles.scrim} boxClassName={styles.box} />;
}
