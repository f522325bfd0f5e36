import type { ReactNode } from 'react';
import styles from './Appear.module.css';

export interface AppearProps {
  isShown: boolean;
  children: ReactNode;
  className?: string | undefined;
}

/** Comes from a little below and leaves the same way. Its room stays, so that nothing else moves. */
export function Appear({ isShown, children, className = '' }: AppearProps) {
  return (
    <div
      className={`${styles.appear} ${className}`}
      data-shown={isShown || undefined}
      inert={!isShown}
    >
      {children}
    </div>
  );
}
