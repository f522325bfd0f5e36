/** Time as controllers take it to set their clocks: what the clock on the wall shows. */
export function secondsOfDay(time: Date): number {
  return time.getHours() * 3600 + time.getMinutes() * 60 + time.getSeconds();
}

/** Monday is 0. */
export function weekdayOf(time: Date): number {
  return (time.getDay() + 6) % 7;
}

/** Date and time together, January being 0. */
export function clockRecord(time: Date) {
  return {
    year: Math.max(time.getFullYear() - 2000, 0),
    month: time.getMonth(),
    day: time.getDate(),
    weekday: weekdayOf(time),
    time: secondsOfDay(time),
  };
}
