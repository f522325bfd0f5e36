import { ToggleButton } from 'react-aria-components';
import type { IconComponent } from '../icon/icons';
import styles from './TurnToggle.module.css';

export interface TurnToggleProps {
  label: string;
  icon: IconComponent;
  isSelected: boolean;
  onChange: (isSelected: boolean) => void;
  isDisabled?: boolean;
}

/** Turns something round: its icon makes half a turn. It has the size of a slider's small face. */
export function TurnToggle({ label, icon: Icon, isDisabled = false, ...toggle }: TurnToggleProps) {
  return (
    <ToggleButton
      {...toggle}
      isDisabled={isDisabled}
      aria-label={label}
      className={styles.toggle ?? ''}
    >
      <Icon />
    </ToggleButton>
  );
}
