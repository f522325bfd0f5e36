/*
 * A toggle without state of its own: it shows the value it is given, by the tick and to screen
 * readers, and asks for the opposite through onChange when pressed.
 */
import { PressableArea } from '../../common/button/PressableArea';
import { Tick } from '../../common/choice/Tick';
import { messages } from '../../l10n/messages';
import styles from './HideOffline.module.css';

export interface HideOfflineProps {
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

/** Leaves out of a list what is away. */
export function HideOffline({ isOn, onChange }: HideOfflineProps) {
  return (
    <PressableArea
      className={styles.area}
      pressedScale={1}
      aria-pressed={isOn}
      onPress={() => onChange(!isOn)}
    >
      <Tick isOn={isOn} className={styles.tick} />
      {messages.hideOffline}
    </PressableArea>
  );
}
