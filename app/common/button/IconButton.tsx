import { Spinner } from '../waiting/Spinner';
import styles from './IconButton.module.css';
import { PressableArea, type PressableAreaProps } from './PressableArea';

export interface IconButtonProps extends Omit<PressableAreaProps, 'label'> {
  /** The button has no text of its own. */
  label: string;
  isFilled?: boolean;
}

/** An icon to press. With `isPending` it shows that its work is still running. */
export function IconButton({ isFilled = false, className, children, ...area }: IconButtonProps) {
  const classes = [styles.button, isFilled && styles.filled, className];
  return (
    <PressableArea pressedScale={0.88} {...area} className={classes.filter(Boolean).join(' ')}>
      {area.isPending ? <Spinner /> : children}
    </PressableArea>
  );
}
