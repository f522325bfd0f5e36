import { observer } from 'mobx-react-lite';
import { messages } from '../../l10n/messages';
import { PressableArea } from '../button/PressableArea';
import { Switch } from '../choice/Switch';
import { dateText } from '../wheel/dateNames';
import styles from './TimerCard.module.css';

export interface TimerCardProps {
  /** The time of day in seconds after midnight. */
  time: number;
  /** On which days it comes. */
  repetition: string;
  /** What the light does then. */
  action: string;
  isEnabled: boolean;
  onEnabledChange: (isEnabled: boolean) => void;
  onPress: () => void;
  onLongPress?: () => void;
}

/** One timer of a controller: a tap edits it, its switch suspends it. */
export const TimerCard = observer(function TimerCard({
  time,
  repetition,
  action,
  isEnabled,
  onEnabledChange,
  onPress,
  onLongPress,
}: TimerCardProps) {
  const timeText = dateText({ hour: 'numeric', minute: '2-digit' })(
    new Date(2000, 0, 1, 0, 0, time),
  );
  return (
    <div className={styles.card} data-enabled={isEnabled || undefined}>
      <PressableArea
        className={styles.timer}
        pressedScale={1}
        onPress={onPress}
        onLongPress={onLongPress}
      >
        <span className={styles.time}>{timeText}</span>
        <span className={styles.detail}>{repetition}</span>
        <span className={styles.detail}>{messages.labelWithValue(messages.action, action)}</span>
      </PressableArea>
      <Switch label={timeText} isSelected={isEnabled} onChange={onEnabledChange} />
    </div>
  );
});
