/*
 * Shows the number wheel and the date and time wheels as separate gallery states. Each state keeps
 * its own value and hands the setter to the wheel, so what the wheel reports is drawn again at
 * once.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { WheelDateTimePicker } from './WheelDateTimePicker';
import { WheelPicker } from './WheelPicker';

/**
 * Months count from 0, so this is 28 February 2031, 10:30 local time: the last day of that month.
 */
const start = new Date(2031, 1, 28, 10, 30);
/**
 * The numbers 1 to 30, without 0.
 */
const seconds = Array.from({ length: 30 }, (_, index) => index + 1);

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'Wheels',
  states: {
    WheelPicker: () => {
      const [value, setValue] = useState(5);
      return (
        <WheelPicker
          label="Interval"
          values={seconds}
          value={value}
          onChange={setValue}
          textOf={(second) => `${second} s`}
        />
      );
    },
    Time: () => {
      const [time, setTime] = useState(start);
      return (
        <>
          <WheelDateTimePicker mode="time" initialDateTime={start} onDateTimeChanged={setTime} />
          <output>{time.toTimeString().slice(0, 5)}</output>
        </>
      );
    },
    Date: () => {
      const [date, setDate] = useState(start);
      return (
        <>
          <WheelDateTimePicker mode="date" initialDateTime={start} onDateTimeChanged={setDate} />
          <output>{date.toDateString()}</output>
        </>
      );
    },
  },
};
