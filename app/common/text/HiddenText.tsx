import type { ReactNode } from 'react';
import styles from './HiddenText.module.css';

export interface HiddenTextProps {
  /** The text is news: it is read aloud as soon as it changes. */
  isStatus?: boolean;
  children: ReactNode;
}

/** Only for screen readers: everyone else sees it in another way. */
export const HiddenText = ({ isStatus = false, children }: HiddenTextProps) => (
  <span className={styles.text} role={isStatus ? 'status' : undefined}>
    {children}
  </span>
);
