import type { ReactNode } from 'react';
import styles from './StepButtons.module.css';

/** Back and on, side by side under a step. */
export const StepButtons = ({ children }: { children: ReactNode }) => (
  <div className={styles.buttons}>{children}</div>
);
