import type { ReactNode } from 'react';
import type { PageTheme } from '../pages/route';
import type { ColorScheme } from '../theme/colorScheme';
import './document.css';
import styles from './PhoneFrame.module.css';

export interface PhoneFrameProps {
  scheme: ColorScheme;
  /** Of the page on top: what stands over it, a dialog for example, looks the same. */
  theme?: PageTheme | undefined;
  children: ReactNode;
}

/** The screen that the whole app stands in, dialogs and notices included. */
export function PhoneFrame({ scheme, theme, children }: PhoneFrameProps) {
  return (
    <div className={styles.backdrop} data-scheme={scheme}>
      <div className={styles.phone} data-scheme={scheme} data-theme={theme}>
        {children}
      </div>
    </div>
  );
}
