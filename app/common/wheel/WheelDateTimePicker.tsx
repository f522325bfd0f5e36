import { DateWheels } from './DateWheels';
import { TimeWheels, type TimeWheelsProps } from './TimeWheels';

export interface WheelDateTimePickerProps extends TimeWheelsProps {
  mode: 'time' | 'date';
}

/** A time of day or a date, on wheels in the order of the user's language. */
export function WheelDateTimePicker({ mode, ...props }: WheelDateTimePickerProps) {
  return mode === 'date' ? <DateWheels {...props} /> : <TimeWheels {...props} />;
}
