/** Time as controllers take it to set their clocks: what the clock on the wall shows. */
export function secondsOfDay(time: Date): number {
  return time.getHours() * 3600 + time.getMinutes() * 60 + time.getSeconds();
}

/** Monday is 0. */
export function weekdayOf(time: Date): number {
  return (time.getDay() + 6) % 7;
}
