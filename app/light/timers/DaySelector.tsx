/*
 * Shows a toggle button for each day and reports the bit of the one pressed; the chosen days stay
 * with the caller.
 */
import { ToggleButton } from 'react-aria-components';
import { dateText } from '../../common/wheel/dateNames';
import { dayBits } from '../../device/records/TimingConfig';
import { messages } from '../../l10n/messages';
import styles from './DaySelector.module.css';

export interface DaySelectorProps {
  /** The bits of the chosen days. */
  days: readonly number[];
  /**
   * Called for choosing and for dropping a day alike, so the caller has to flip the bit.
   */
  onToggle: (bit: number) => void;
}

/** The days of a week by their letters, Sunday first. */
export function DaySelector({ days, onToggle }: DaySelectorProps) {
  // 2 January 2000 was a Sunday: day 0 gives Sunday, and day 6, the 8th, Saturday.
  const nameOf = dateText({ weekday: 'long' });
  return (
    <div className={styles.days}>
      {dayBits.map((bit, day) => (
        <ToggleButton
          key={bit}
          aria-label={nameOf(new Date(2000, 0, 2 + day))}
          isSelected={days.includes(bit)}
          onChange={() => onToggle(bit)}
          className={styles.day ?? ''}
        >
          <span>{messages.weekdayLetters[day]}</span>
        </ToggleButton>
      ))}
    </div>
  );
}
