/*
 * Draws a loop icon that is hidden from screen readers, so whoever uses it must tell the loop's
 * state in another way.
 */
import { LoopIcon } from '../../common/icon/icons';
import styles from './LoopMark.module.css';

export interface LoopMarkProps {
  isTurning: boolean;
  className?: string | undefined;
}

/** Turns while effects play one after the other. */
export function LoopMark({ isTurning, className = '' }: LoopMarkProps) {
  return (
    <LoopIcon
      aria-hidden="true"
      className={isTurning ? `${styles.turning} ${className}` : className}
    />
  );
}
