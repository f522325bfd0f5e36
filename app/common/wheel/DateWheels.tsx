/*
 * Lets a date be picked on wheels for year, month and day, placed in the order of the user's
 * language. The wheels share one observable day, and each turn goes through change, which stores
 * the new part and tells the caller only of dates that exist. A wheel that rests on a missing day
 * is sent back by leaveMissingDay, through the index it is given.
 */
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import styles from './DateWheels.module.css';
import { dateText, fieldName, fieldOrder } from './dateNames';
import { Wheel } from './Wheel';
import { WheelFrame } from './WheelFrame';

export interface DateWheelsProps {
  /** Shown first; later values are the picker's own. */
  initialDateTime: Date;
  onDateTimeChanged: (dateTime: Date) => void;
}

/**
 * Rows begin at year 1, so row 2023 is the year 2024 and the count equals the last year.
 */
const LAST_YEAR = 9999;

interface Day {
  year: number;
  /** 0 for January. */
  month: number;
  day: number;
}

/**
 * Day 0 of the next month is the last day of this one: for February 2024, month 1, it asks for day
 * 0 of March and gets 29.
 */
function daysIn({ year, month }: Day): number {
  return new Date(year, month + 1, 0).getDate();
}

export const DateWheels = observer(function DateWheels({
  initialDateTime,
  onDateTimeChanged,
}: DateWheelsProps) {
  // As in `TimeWheels`, several may turn in the same frame.
  const [date] = useState(() =>
    observable<Day>({
      year: initialDateTime.getFullYear(),
      month: initialDateTime.getMonth(),
      day: initialDateTime.getDate(),
    }),
  );

  function change(next: Partial<Day>): void {
    runInAction(() => Object.assign(date, next));
    // Turning from 31 January to February leaves 31 in place for now. setFullYear would roll that
    // over into March, so the caller hears nothing until the day exists.
    if (date.day > daysIn(date)) return;
    // A copy keeps the time of day and leaves the caller's own Date unchanged.
    const dateTime = new Date(initialDateTime);
    dateTime.setFullYear(date.year, date.month, date.day);
    onDateTimeChanged(dateTime);
  }

  /** 31 February can be turned past, but not be rested on. */
  function leaveMissingDay(): void {
    const last = daysIn(date);
    if (date.day > last) change({ day: last });
  }

  const yearText = dateText({ year: 'numeric' });
  const monthText = dateText({ month: 'long' });
  const dayText = dateText({ day: 'numeric' });
  // January has 31 days, so each of the 31 rows gets its own number.
  const textOfDay = (index: number) => dayText(new Date(2000, 0, index + 1));

  const wheels = {
    year: (
      <Wheel
        key="year"
        label={fieldName('year')}
        count={LAST_YEAR}
        index={date.year - 1}
        onIndex={(index) => change({ year: index + 1 })}
        onRest={leaveMissingDay}
        textAt={(index) => yearText(new Date(index + 1, 0, 1))}
      />
    ),
    month: (
      <Wheel
        key="month"
        label={fieldName('month')}
        count={12}
        index={date.month}
        onIndex={(month) => change({ month })}
        onRest={leaveMissingDay}
        textAt={(month) => monthText(new Date(2000, month, 1))}
        isLooping
        className={styles.month}
      />
    ),
    day: (
      <Wheel
        key="day"
        label={fieldName('day')}
        count={31}
        index={date.day - 1}
        onIndex={(index) => change({ day: index + 1 })}
        onRest={leaveMissingDay}
        textAt={textOfDay}
        renderAt={(index) => (
          <span className={index < daysIn(date) ? undefined : styles.missing}>
            {textOfDay(index)}
          </span>
        )}
        isLooping
      />
    ),
  };
  const order = fieldOrder({ year: 'numeric', month: 'long', day: 'numeric' });
  return <WheelFrame>{order.map((field) => wheels[field as keyof typeof wheels])}</WheelFrame>;
});
