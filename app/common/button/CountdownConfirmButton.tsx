import { useEffect, useState } from 'react';
import { Button, type LabelledButtonProps } from './Button';
import styles from './CountdownConfirmButton.module.css';

export interface CountdownConfirmButtonProps extends LabelledButtonProps {
  /** Time in milliseconds before the button can be pressed, so that nobody confirms by habit. */
  delay?: number;
}

export function CountdownConfirmButton({
  delay = 0,
  children,
  className,
  ...button
}: CountdownConfirmButtonProps) {
  const [remaining, setRemaining] = useState(delay);

  const isWaiting = remaining > 0;

  useEffect(() => {
    if (!isWaiting) return;
    const ticks = setInterval(() => setRemaining((left) => left - 1000), 1000);
    return () => clearInterval(ticks);
  }, [isWaiting]);

  return (
    <Button
      {...button}
      isDisabled={isWaiting || button.isDisabled === true}
      className={`${styles.button} ${className ?? ''}`}
    >
      {isWaiting ? `${Math.max(1, Math.trunc(remaining / 1000))}s` : children}
    </Button>
  );
}
