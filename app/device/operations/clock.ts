import type { Device } from '../records/Device';

export const phoneTimeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;

/**
 * The time by which a light lives: that of the phone, or of the light's home when the phone is on a journey and
 * only the cloud leads there.
 */
export function timeAt({ linkFacts, timeZone }: Device): Date {
  const now = new Date();
  if (!linkFacts?.isFar || !timeZone || timeZone === phoneTimeZone()) return now;
  // Swedes write it as every browser reads it.
  return new Date(now.toLocaleString('sv', { timeZone }).replace(' ', 'T'));
}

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
