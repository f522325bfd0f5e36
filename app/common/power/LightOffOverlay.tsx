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
  /** Somebody has pressed it, and the light has yet to hear of it. */
  isWaiting?: boolean;
  onTurnOn: () => void;
  /** The page's top bar, in reach while the light is off. */
  topBar?: ReactNode;
}

/** Covers a device's page while its light is off, and turns it on again with one large button. */
export function LightOffOverlay({
  isOn,
  isWaiting = false,
  onTurnOn,
  topBar,
}: LightOffOverlayProps) {
  const power = useRef<HTMLButtonElement>(null);
  useFocusWhen(!isOn, power);
  return (
    <StageCover isShown={!isOn} topBar={topBar}>
      <PressableArea
        ref={power}
        label={messages.turnOn}
        pressedScale={0.92}
        className={styles.power}
        data-waiting={isWaiting || undefined}
        onPress={onTurnOn}
      >
        <PowerIcon />
      </PressableArea>
      <p role="status" className={styles.status}>
        {isWaiting && messages.reconnecting}
      </p>
    </StageCover>
  );
}
