import { Switch, type SwitchProps } from './Switch';
import styles from './SwitchRow.module.css';

/** A switch among sliders and other controls, with what it switches in front of it. */
export const SwitchRow = (properties: SwitchProps) => (
  <div className={styles.row}>
    <span aria-hidden>{properties.label}</span>
    <Switch {...properties} />
  </div>
);
