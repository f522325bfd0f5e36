import type { ComponentProps, CSSProperties, ReactNode, RefObject } from 'react';
import { mergeProps } from 'react-aria/mergeProps';
import { type PressEvent, usePress } from 'react-aria/usePress';
import styles from './PressableArea.module.css';
import { useLongPress } from './useLongPress';

export interface PressableAreaProps
  extends Omit<ComponentProps<'button'>, 'ref' | 'className' | 'disabled' | 'onClick'> {
  ref?: RefObject<HTMLButtonElement | null>;
  children: ReactNode;
  onPress?: ((event: PressEvent) => void) | undefined;
  isDisabled?: boolean | undefined;
  /** The work of the last press is still running: the area takes no other press, and keeps the focus. */
  isPending?: boolean | undefined;
  /** What the area does, when its content doesn't say so in words. */
  label?: string;
  /** What holding it does, besides what a tap does. */
  onLongPress?: (() => void) | undefined;
  pressedScale?: number;
  pressedOpacity?: number;
  className?: string | undefined;
}

/** In pixels. A share of its size alone would make a large area jump when it is pressed. */
const GREATEST_SHRINK = 10;

/** Anything that can be pressed: gives way under the finger and works with mouse and keyboard. */
export function PressableArea({
  ref,
  children,
  label,
  isDisabled = false,
  isPending = false,
  onPress,
  onLongPress,
  pressedScale = 0.96,
  pressedOpacity = 0.8,
  className,
  style,
  ...button
}: PressableAreaProps) {
  const hold = useLongPress(isDisabled ? undefined : onLongPress);

  function limitShrink({ target }: PressEvent) {
    const { offsetWidth, offsetHeight } = target as HTMLElement;
    const scale = Math.max(
      pressedScale,
      1 - GREATEST_SHRINK / offsetWidth,
      1 - GREATEST_SHRINK / offsetHeight,
    );
    (target as HTMLElement).style.setProperty('--pressed-scale', String(Math.min(scale, 1)));
  }

  const { pressProps, isPressed } = usePress({
    ...(onPress && { onPress }),
    ...(ref && { ref }),
    isDisabled: isDisabled || isPending,
    onPressStart: limitShrink,
  });
  return (
    <button
      type="button"
      // Without it, Safari's keyboard passes buttons over.
      tabIndex={isDisabled ? undefined : 0}
      {...mergeProps({ ...button, ...hold }, pressProps)}
      {...(label !== undefined && { 'aria-label': label })}
      ref={ref}
      disabled={isDisabled}
      aria-disabled={isPending || undefined}
      aria-busy={isPending || undefined}
      data-disabled={isDisabled || undefined}
      data-pending={isPending || undefined}
      data-pressed={isPressed || undefined}
      className={className ? `${styles.area} ${className}` : styles.area}
      style={{ '--pressed-opacity': pressedOpacity, ...style } as CSSProperties}
    >
      {children}
    </button>
  );
}
