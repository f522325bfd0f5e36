import { CheckIcon } from '../icon/icons';
import styles from './Tick.module.css';

export interface TickProps {
  isOn: boolean;
  className?: string | undefined;
}

/** Shows whether something is among the chosen; what it stands on says so to those who hear it. */
export function Tick({ isOn, className }: TickProps) {
  return (
    <span
      className={className ? `${styles.tick} ${className}` : styles.tick}
      data-on={isOn || undefined}
      aria-hidden="true"
    >
      <CheckIcon />
    </span>
  );
}
