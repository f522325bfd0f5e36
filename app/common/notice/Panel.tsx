/*
 * Wraps a panel's content and passes the handle's state on to the styles. As an observer it draws
 * again when `phase` changes, which starts the way out.
 */
import { observer } from 'mobx-react-lite';
import type { CSSProperties, ReactNode } from 'react';
import styles from './Panel.module.css';

export interface PanelProps {
  handle: { readonly phase: string; readonly animationDuration: number };
  children: ReactNode;
}

/** What a panel's content moves by: [data-phase="leaving"] and --panel-duration. */
export const Panel = observer(({ handle, children }: PanelProps) => (
  <div
    className={styles.panel}
    data-phase={handle.phase}
    style={{ '--panel-duration': `${handle.animationDuration}ms` } as CSSProperties}
  >
    {children}
  </div>
));
