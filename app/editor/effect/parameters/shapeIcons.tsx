/*
 * Gives the circle and stop icons a style class for the choices of filled shapes.
 */
import { CircleIcon, type IconComponent, StopIcon } from '../../../common/icon/icons';
import styles from './shapeIcons.module.css';

export const FilledCircleIcon: IconComponent = () => <CircleIcon className={styles.filled} />;
export const FilledSquareIcon: IconComponent = () => <StopIcon className={styles.filled} />;
