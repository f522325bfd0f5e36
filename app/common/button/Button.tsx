import type { IconComponent } from '../icon/icons';
import { Spinner } from '../waiting/Spinner';
import styles from './Button.module.css';
import { PressableArea, type PressableAreaProps } from './PressableArea';

export interface LabeledButtonProps
  extends Omit<PressableAreaProps, 'pressedScale' | 'pressedOpacity' | 'style'> {
  /** What the press means: the step to take, another way, something lost for good, an aside. */
  kind?: 'primary' | 'secondary' | 'danger' | 'plain';
  /** As wide as its text, for use within a row. Without it the button fills its container. */
  isCompact?: boolean;
  icon?: IconComponent;
}

/** The app's labeled action button. With `isPending` it shows that its work is still running. */
export function Button({
  kind = 'primary',
  isCompact = false,
  icon: Icon,
  className,
  children,
  ...area
}: LabeledButtonProps) {
  const classes = [styles.button, styles[kind], isCompact && styles.compact, className];
  return (
    <PressableArea {...area} className={classes.filter(Boolean).join(' ')}>
      {Icon && <Icon />}
      <span className={styles.label}>{children}</span>
      {area.isPending && <Spinner className={styles.spinner} />}
    </PressableArea>
  );
}
