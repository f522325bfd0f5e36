/*
 * Lays out one step from top to bottom: picture, title, hint and the caller's children. An empty
 * hint gets no paragraph.
 */
import type { ReactNode } from 'react';
import styles from './StepView.module.css';

export interface StepViewProps {
  picture: ReactNode;
  title: string;
  hint?: string | undefined;
  children?: ReactNode;
}

/** One step on the way into a network. */
export const StepView = ({ picture, title, hint, children }: StepViewProps) => (
  <div className={styles.step}>
    {picture}
    <h2>{title}</h2>
    {hint && <p>{hint}</p>}
    {children}
  </div>
);
