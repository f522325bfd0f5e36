import { type ReactNode, useContext } from 'react';
import { ModalTitle } from '../overlay/ModalTitle';
import { SheetGrip } from './SheetGrip';
import styles from './SheetTitle.module.css';

export interface SheetTitleProps {
  children: ReactNode;
  subtitle?: ReactNode;
}

/** Names a dialog or sheet for everyone; a sheet can be pulled down by it. */
export function SheetTitle({ children, subtitle }: SheetTitleProps) {
  return (
    <div className={styles.title} {...useContext(SheetGrip)}>
      <ModalTitle>{children}</ModalTitle>
      {subtitle !== undefined && <p>{subtitle}</p>}
    </div>
  );
}
