import { logWarn } from '../../base/log';
import type { Device } from '../records/Device';

export const phoneTimeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;

/**
 * The time that a clock on the light's wall shows, as if it stood in UTC, where no hour is skipped. Usually that is
 * the phone's time. While the phone is on a journey, and reaches the light only through the cloud, it is the time at
 * the light's home.
 */
export function timeAt(device: Device | undefined): Date {
  const now = new Date();
  const timeZone = device?.linkFacts?.isFar ? device.timeZone : undefined;
  try {
    // The Swedish form is one that every browser can read again.
    if (timeZone) return new Date(`${now.toLocaleString('sv', { timeZone }).replace(' ', 'T')}Z`);
  } catch (error) {
    // The stored zone may have been named by another browser, and this one not know it.
    logWarn('clock', error);
  }
  return new Date(now.getTime() - now.getTimezoneOffset() * 60_000);
}

/** By how many minutes that clock is ahead of UTC. */
export const clockOffset = (device: Device): number =>
  Math.round((timeAt(device).getTime() - Date.now()) / 60_000);

/** Time as controllers take it to set their clocks. */
export function secondsOfDay(time: Date): number {
  return time.getUTCHours() * 3600 + time.getUTCMinutes() * 60 + time.getUTCSeconds();
}

/** Monday is 0. */
export function weekdayOf(time: Date): number {
  return (time.getUTCDay() + 6) % 7;
}

/** Date and time together, January being 0. */
export function clockRecord(time: Date) {
  return {
    year: Math.max(time.getUTCFullYear() - 2000, 0),
    month: time.getUTCMonth(),
    day: time.getUTCDate(),
    weekday: weekdayOf(time),
    time: secondsOfDay(time),
  };
}
