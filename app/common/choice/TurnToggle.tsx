import { PressableArea } from '../button/PressableArea';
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
export function TurnToggle({
  label,
  icon: Icon,
  isSelected,
  onChange,
  isDisabled = false,
}: TurnToggleProps) {
  return (
    <PressableArea
      label={label}
      aria-pressed={isSelected}
      isDisabled={isDisabled}
      pressedScale={0.92}
      className={styles.toggle}
      onPress={() => onChange(!isSelected)}
    >
      <Icon />
    </PressableArea>
  );
}
