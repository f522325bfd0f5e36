/*
 * Draws tiles in a box, and with a title makes it a section that the heading names for screen
 * readers.
 */
import { type ReactNode, useId } from 'react';
import styles from './SettingsCard.module.css';

export interface SettingsCardProps {
  title?: ReactNode;
  /** `SettingsTile`s. */
  children: ReactNode;
}

/** Groups tiles in one rounded box. */
export function SettingsCard({ title, children }: SettingsCardProps) {
  // Stands before the early return, since hooks must run in the same order on every render.
  const id = useId();
  if (title === undefined) {
    return (
      <div className={styles.section}>
        <div className={styles.card}>{children}</div>
      </div>
    );
  }
  return (
    <section className={styles.section} aria-labelledby={id}>
      <h2 id={id} className={styles.title}>
        {title}
      </h2>
      <div className={styles.card}>{children}</div>
    </section>
  );
}
