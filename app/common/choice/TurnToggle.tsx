import type { ReactNode } from 'react';
import { ToggleButton } from 'react-aria-components';
import styles from './TurnToggle.module.css';

export interface TurnToggleProps {
  label: string;
  icon: ReactNode;
  isSelected: boolean;
  onChange: (isSelected: boolean) => void;
  isDisabled?: boolean;
}

/** Turns something round: its icon makes half a turn. It has the size of a slider's small face. */
export function TurnToggle({ label, icon, isDisabled = false, ...toggle }: TurnToggleProps) {
  return (
    <ToggleButton
      {...toggle}
      isDisabled={isDisabled}
      aria-label={label}
      className={styles.toggle ?? ''}
    >
      {icon}
    </ToggleButton>
  );
}
