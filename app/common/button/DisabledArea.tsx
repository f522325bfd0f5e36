import type { ReactNode } from 'react';
import styles from './DisabledArea.module.css';

export interface DisabledAreaProps {
  isDisabled: boolean;
  /** How much of the content still shows while it can't be used. */
  opacity?: number;
  className?: string;
  children: ReactNode;
}

/** Dims its content and takes no touch, no key and no focus while it is disabled. */
export function DisabledArea({
  isDisabled,
  opacity = 0.55,
  className,
  children,
}: DisabledAreaProps) {
  return (
    <div
      inert={isDisabled}
      className={className ? `${styles.area} ${className}` : styles.area}
      style={{ opacity: isDisabled ? opacity : 1 }}
    >
      {children}
    </div>
  );
}
