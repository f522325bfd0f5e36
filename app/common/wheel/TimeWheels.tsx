/*
 * Lets a time of day be picked on wheels for hour, minute and half of the day. They share one
 * observable time whose hour runs from 0 to 23 in either format, and each turn goes through change
 * to the caller. On twelve rows, turnHour changes the half when the hour wheel passes noon or
 * midnight, and the dayPeriod wheel follows.
 */
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { twoDigits } from '../../base/digits';
import type { DateWheelsProps } from './DateWheels';
import { dayPeriodText, fieldName, fieldOrder } from './dateNames';
import { turnHour } from './turnHour';
import { Wheel } from './Wheel';
import { WheelFrame } from './WheelFrame';

export interface TimeWheelsProps extends DateWheelsProps {
  /** Minutes between two rows. */
  minuteInterval?: number;
  use24hFormat?: boolean;
}

export const TimeWheels = observer(function TimeWheels({
  initialDateTime,
  onDateTimeChanged,
  minuteInterval = 1,
  use24hFormat = false,
}: TimeWheelsProps) {
  // Both wheels may turn in the same frame: what one has told must be there for the other.
  const [time] = useState(() =>
    observable({ hour: initialDateTime.getHours(), minute: initialDateTime.getMinutes() }),
  );
  // On twelve rows, 15 o'clock stands at row 3, while midnight and noon share row 0, written as (0
  // + 11) % 12 + 1 = 12.
  const hourCount = use24hFormat ? 24 : 12;

  function change(next: Partial<typeof time>): void {
    runInAction(() => Object.assign(time, next));
    // Date, seconds and milliseconds stay those of initialDateTime, which is itself left
    // unchanged.
    const dateTime = new Date(initialDateTime);
    dateTime.setHours(time.hour, time.minute);
    onDateTimeChanged(dateTime);
  }

  // Rows become times again here: dayPeriod row 0 turns 15 o'clock into 15 % 12 + 0 = 3, and with
  // 15 minutes between rows, minute row 3 means 45.
  const wheels = {
    hour: (
      <Wheel
        key="hour"
        label={fieldName('hour')}
        count={hourCount}
        index={time.hour % hourCount}
        onIndex={(index) => change({ hour: turnHour(time.hour, index, hourCount) })}
        textAt={(index) => (use24hFormat ? twoDigits(index) : String(((index + 11) % 12) + 1))}
        isLooping
      />
    ),
    minute: (
      <Wheel
        key="minute"
        label={fieldName('minute')}
        count={Math.floor(60 / minuteInterval)}
        index={Math.floor(time.minute / minuteInterval)}
        onIndex={(index) => change({ minute: index * minuteInterval })}
        textAt={(index) => twoDigits(index * minuteInterval)}
        isLooping
      />
    ),
    dayPeriod: (
      <Wheel
        key="dayPeriod"
        label={fieldName('dayPeriod')}
        count={2}
        index={time.hour < 12 ? 0 : 1}
        onIndex={(index) => change({ hour: (time.hour % 12) + 12 * index })}
        textAt={(index) => dayPeriodText(12 * index)}
      />
    ),
  };
  // A format with h23 has no day period, so that wheel is made above but not placed.
  const order = fieldOrder({
    hour: 'numeric',
    minute: 'numeric',
    hourCycle: use24hFormat ? 'h23' : 'h12',
  });
  return <WheelFrame>{order.map((field) => wheels[field as keyof typeof wheels])}</WheelFrame>;
});
