import { logWarn } from '../../base/log';
import type { Device } from '../records/Device';

export const phoneTimeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone;

/**
 * What the clock on the wall shows by which a light lives, as if it stood in UTC, where no hour is skipped. It is that
 * of the phone, or of the light's home when the phone is on a journey and only the cloud leads there.
 */
export function timeAt(device: Device | undefined): Date {
  const now = new Date();
  const timeZone = device?.linkFacts?.isFar ? device.timeZone : undefined;
  try {
    // Swedes write it as every browser reads it.
    if (timeZone) return new Date(`${now.toLocaleString('sv', { timeZone }).replace(' ', 'T')}Z`);
  } catch (error) {
    // A browser may name zones that it doesn't know itself, or another one did.
    logWarn('clock', error);
  }
  return new Date(now.getTime() - now.getTimezoneOffset() * 60_000);
}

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
