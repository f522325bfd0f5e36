import type { IconComponent } from '../icon/icons';
import styles from './IconLabelButton.module.css';
import { PressableArea } from './PressableArea';

export interface IconLabelButtonProps {
  icon: IconComponent;
  label: string;
  onPress: () => void;
  isDisabled?: boolean;
  /** For what can't be undone. */
  isDanger?: boolean;
}

/** An icon with its name below, for a row of things to do. */
export function IconLabelButton({
  icon: Icon,
  label,
  onPress,
  isDisabled = false,
  isDanger = false,
}: IconLabelButtonProps) {
  return (
    <PressableArea
      className={isDanger ? `${styles.button} ${styles.danger}` : styles.button}
      pressedScale={0.9}
      isDisabled={isDisabled}
      onPress={onPress}
    >
      <Icon aria-hidden="true" />
      <span className={styles.label}>{label}</span>
    </PressableArea>
  );
}
