/*
 * Puts a picture, a title and an optional hint into an alert block, with an optional button below
 * it. The mood goes straight to the picture, whose props the page's own props extend.
 */
import type { ReactNode } from 'react';
import { Button } from '../../common/button/Button';
import styles from './StatusPage.module.css';
import { StrandPicture, type StrandPictureProps } from './StrandPicture';

export interface StatusPageProps extends StrandPictureProps {
  title: string;
  /**
   * An empty text leaves the paragraph out, just as a missing one does.
   */
  hint?: string;
  /** What helps. */
  action?: { label: string; run: () => void };
  /**
   * Drawn above the alert block and outside it, so its text is not part of the alert.
   */
  children?: ReactNode;
}

/** Fills the screen when there is nothing else to show: says why, and what to do. */
export function StatusPage({ mood, title, hint, action, children }: StatusPageProps) {
  return (
    <main className={styles.page}>
      {children}
      <div className={styles.content} role="alert">
        <StrandPicture mood={mood} />
        <h1 className={styles.title}>{title}</h1>
        {hint && <p className={styles.hint}>{hint}</p>}
      </div>
      {action && (
        <Button className={styles.action} onPress={action.run}>
          {action.label}
        </Button>
      )}
    </main>
  );
}
