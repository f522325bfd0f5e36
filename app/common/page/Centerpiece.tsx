import type { ReactNode } from 'react';
import styles from './Centerpiece.module.css';

export interface CenterpieceProps {
  /** An `Illustration`, an `IconPatch` or something that moves. */
  picture: ReactNode;
  title?: ReactNode;
  /** What to do, or what comes of it. */
  hint?: ReactNode;
  /** Keeps the content at the top, since a keyboard takes the lower half of the page. */
  isAtTop?: boolean;
  /** For what changes by itself: screen readers tell of it. */
  role?: 'status';
  children?: ReactNode;
}

/** For a page that is about one thing: a picture, what it is, and what there is to do. */
export const Centerpiece = ({
  picture,
  title,
  hint,
  isAtTop,
  role,
  children,
}: CenterpieceProps) => (
  <div className={styles.centerpiece} data-top={isAtTop || undefined} role={role}>
    {picture}
    {title !== undefined && <h2>{title}</h2>}
    {hint && <p>{hint}</p>}
    {children}
  </div>
);
