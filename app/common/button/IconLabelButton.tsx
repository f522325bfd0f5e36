import type { IconComponent } from '../icon/icons';
import styles from './IconLabelButton.module.css';
import { PressableArea, type PressableAreaProps } from './PressableArea';

export interface IconLabelButtonProps
  extends Pick<PressableAreaProps, 'onPress' | 'isDisabled' | 'aria-pressed'> {
  icon: IconComponent;
  label: string;
  /** For what can't be undone. */
  isDanger?: boolean;
  /** What people do first: until then, the others have nothing to work on. */
  isFirst?: boolean;
}

/** An icon with its name below, for a row of things to do. */
export function IconLabelButton({
  icon: Icon,
  label,
  isDanger = false,
  isFirst = false,
  ...area
}: IconLabelButtonProps) {
  return (
    <PressableArea
      {...area}
      className={isDanger ? `${styles.button} ${styles.danger}` : styles.button}
      data-first={isFirst || undefined}
      pressedScale={0.9}
    >
      <Icon aria-hidden="true" />
      <span className={styles.label}>{label}</span>
    </PressableArea>
  );
}
