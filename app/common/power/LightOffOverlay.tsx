import { type ReactNode, useRef } from 'react';
import { messages } from '../../l10n/lightMessages';
import { PressableArea } from '../button/PressableArea';
import { useFocusWhen } from '../focus/useFocusWhen';
import { PowerIcon } from '../icon/icons';
import styles from './LightOffOverlay.module.css';
import { StageCover } from './StageCover';

export interface LightOffOverlayProps {
  /** While the light is on, the overlay is gone. */
  isOn: boolean;
  /** What keeps the light from hearing that somebody has pressed the button. */
  waitingText?: string | undefined;
  onTurnOn: () => void;
  /** The page's top bar, in reach while the light is off. */
  topBar?: ReactNode;
}

/** Covers a device's page while its light is off, and turns it on again with one large button. */
export function LightOffOverlay({ isOn, waitingText, onTurnOn, topBar }: LightOffOverlayProps) {
  const power = useRef<HTMLButtonElement>(null);
  useFocusWhen(!isOn, power);
  return (
    <StageCover isShown={!isOn} topBar={topBar}>
      <PressableArea
        ref={power}
        label={messages.turnOn}
        pressedScale={0.92}
        className={styles.power}
        data-waiting={waitingText !== undefined || undefined}
        onPress={onTurnOn}
      >
        <PowerIcon />
      </PressableArea>
      <p role="status" className={styles.status}>
        {waitingText}
      </p>
    </StageCover>
  );
}
