import { DateWheels } from './DateWheels';
import { TimeWheels } from './TimeWheels';

export interface WheelDateTimePickerProps {
  mode: 'time' | 'date';
  /** Shown first; later values are the picker's own. */
  initialDateTime: Date;
  onDateTimeChanged: (dateTime: Date) => void;
  /** Minutes between two rows. */
  minuteInterval?: number;
  use24hFormat?: boolean;
}

/** A time of day or a date, on wheels in the order of the user's language. */
export function WheelDateTimePicker({ mode, ...props }: WheelDateTimePickerProps) {
  return mode === 'date' ? <DateWheels {...props} /> : <TimeWheels {...props} />;
}
