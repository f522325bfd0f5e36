import type { ReactNode } from 'react';
import styles from './ControlsPanel.module.css';

export interface ControlsPanelProps {
  /** Chooses what the rows are about: swatches, a switch between kinds. */
  header?: ReactNode;
  /** Sliders and selectors, one below the other. */
  children: ReactNode;
}

export function ControlsPanel({ header, children }: ControlsPanelProps) {
  return (
    <div className={styles.panel}>
      {header}
      {children}
    </div>
  );
}
