import type { ReactNode } from 'react';
import styles from './StepTitle.module.css';

export interface StepTitleProps {
  title: string;
  /** What else must be known before choosing. */
  note?: string;
  /** Stands beside the note. */
  children?: ReactNode;
}

/** Says what a step asks for. */
export function StepTitle({ title, note, children }: StepTitleProps) {
  return (
    <div className={styles.title}>
      <h2>{title}</h2>
      <div className={styles.below}>
        {note && <p>{note}</p>}
        {children}
      </div>
    </div>
  );
}
