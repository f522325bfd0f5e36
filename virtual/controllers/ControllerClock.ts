const DAY = 24 * 3600;
const WEEK = 7 * DAY;

/** Counts on from what a phone has told it, and knows nothing of summer time. */
export class ControllerClock {
  /** Seconds since Monday began. */
  #now: number;

  /** Somebody has set it already, by the clock on the wall. */
  constructor(wall = new Date()) {
    const time = 3600 * wall.getHours() + 60 * wall.getMinutes() + wall.getSeconds();
    this.#now = ((wall.getDay() + 6) % 7) * DAY + time;
  }

  /** Monday is 0. */
  get weekday(): number {
    return Math.floor(this.#now / DAY);
  }

  get secondsOfDay(): number {
    return this.#now % DAY;
  }

  set(secondsOfDay: number, weekday: number): void {
    this.#now = weekday * DAY + secondsOfDay;
  }

  moveOn(seconds: number): void {
    this.#now = (this.#now + seconds) % WEEK;
  }

  /** Seconds until the clock shows that time again, on one of the given days, if there are any. */
  until(time: number, days: readonly number[]): number {
    const today = time > this.secondsOfDay ? 0 : 1;
    const ahead = [0, 1, 2, 3, 4, 5, 6].map((day) => day + today);
    const isDay = (day: number) => days.includes(1 << ((this.weekday + day) % 7));
    const next = days.length === 0 ? today : (ahead.find(isDay) ?? today);
    return next * DAY + time - this.secondsOfDay;
  }
}
