import type { ReactNode } from 'react';
import styles from './ButtonRow.module.css';

/** Two ways to go on, side by side: the one that leads back comes first. */
export const ButtonRow = ({ children }: { children: ReactNode }) => (
  <div className={styles.row}>{children}</div>
);
