/*
 * Wraps `Button` so that it stays disabled while a countdown runs and shows the seconds left in
 * place of its content. `observer` renders it again as the countdown changes.
 */
import { observer } from 'mobx-react-lite';
import { useModel } from '../../shell/pages/useModel';
import { Countdown } from '../waiting/Countdown';
import { Button, type LabeledButtonProps } from './Button';
import styles from './CountdownConfirmButton.module.css';

export interface CountdownConfirmButtonProps extends LabeledButtonProps {
  /** Time in milliseconds before the button can be pressed, so that nobody confirms by habit. */
  delay?: number;
}

export const CountdownConfirmButton = observer(
  ({ delay = 0, children, className, ...button }: CountdownConfirmButtonProps) => {
    // `delay` is in milliseconds and the countdown in seconds: 3000 gives 3.
    const countdown = useModel((lifetime) => new Countdown(lifetime, delay / 1000));
    return (
      <Button
        {...button}
        isDisabled={countdown.isRunning || button.isDisabled === true}
        className={`${styles.button} ${className ?? ''}`}
      >
        {countdown.isRunning ? `${countdown.secondsLeft}s` : children}
      </Button>
    );
  },
);
