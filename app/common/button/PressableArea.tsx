import type { CSSProperties, ReactNode, Ref } from 'react';
import { Button, type ButtonProps, type PressEvent } from 'react-aria-components';
import styles from './PressableArea.module.css';
import { useLongPress } from './useLongPress';

export interface PressableAreaProps
  extends Omit<ButtonProps, 'children' | 'className' | 'style' | 'onPressStart'> {
  ref?: Ref<HTMLButtonElement>;
  children: ReactNode;
  /** What the area does, when its content doesn't say so in words. */
  label?: string;
  /** What holding it does, besides what a tap does. */
  onLongPress?: (() => void) | undefined;
  pressedScale?: number;
  pressedOpacity?: number;
  className?: string | undefined;
  style?: CSSProperties;
}

/** In pixels. A share of its size alone would make a large area jump when it is pressed. */
const GREATEST_SHRINK = 10;

/** Anything that can be pressed: gives way under the finger and works with mouse and keyboard. */
export function PressableArea({
  children,
  label,
  onLongPress,
  pressedScale = 0.96,
  pressedOpacity = 0.8,
  className,
  style,
  ...button
}: PressableAreaProps) {
  const hold = useLongPress(button.isDisabled ? undefined : onLongPress);

  function limitShrink({ target }: PressEvent) {
    const { offsetWidth, offsetHeight } = target as HTMLElement;
    const scale = Math.max(
      pressedScale,
      1 - GREATEST_SHRINK / offsetWidth,
      1 - GREATEST_SHRINK / offsetHeight,
    );
    (target as HTMLElement).style.setProperty('--pressed-scale', String(Math.min(scale, 1)));
  }

  return (
    <Button
      {...button}
      {...hold}
      {...(label !== undefined && { 'aria-label': label })}
      onPressStart={limitShrink}
      className={className ? `${styles.area} ${className}` : (styles.area ?? '')}
      style={{ '--pressed-opacity': pressedOpacity, ...style } as CSSProperties}
    >
      {children}
    </Button>
  );
}
