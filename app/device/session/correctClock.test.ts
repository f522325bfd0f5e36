/*
 * Checks which time a light behind the cloud is told, and in which zone the phone reckons for it.
 * The tests set the phone's zone through `TZ`, fix the moment with fake timers, and give the
 * device a zone and a kind of link. The cloud is a mere mock of `setClock`.
 */
import { runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { clockOffset, secondsOfDay, timeAt, weekdayOf } from '../operations/clock';
import { setRemoteClock } from './correctClock';
import { home } from './sessionFixture';

// Both outlast a test if they aren't undone, and the next one would start with the wrong zone or a
// clock that stands still.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

it('a light far away is told the time, and hears it again when summer time begins', async () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  const { device } = await home().find(tarnelStrip());
  vi.useFakeTimers({ now: new Date(2024, 0, 1, 8, 30, 15) });
  // The first call alone is refused, and its code and text must turn up in the error.
  const setClock = vi.fn().mockResolvedValueOnce({ code: -1, desc: 'away' });
  await expect(setRemoteClock({ setClock }, device)).rejects.toThrow('(-1, away)');
  setClock.mockResolvedValue({ code: 0 });
  await setRemoteClock({ setClock }, device);
  // Months and weekdays count from 0, the week from Monday. 8:30:15 is 28,800 + 1,800 + 15 =
  // 30,615 seconds.
  const clock = { year: 24, month: 0, day: 1, weekday: 0, time: 30_615 };
  expect(setClock).toHaveBeenLastCalledWith(device.code, clock);
  const offset = clockOffset(device);
  vi.setSystemTime(new Date(2024, 3, 1, 8));
  // Offsets are in minutes: summer time adds 60, and this difference is what shows that the light
  // must be told again.
  expect(clockOffset(device)).toBe(offset + 60);
});

it('a phone on a journey leaves a light at home to the time there', async () => {
  vi.stubEnv('TZ', 'America/New_York');
  // 1:30 UTC is 2:30 on Monday in Berlin, but still 20:30 on Sunday in New York, so time and
  // weekday both tell the zones apart.
  vi.useFakeTimers({ now: Date.UTC(2024, 0, 1, 1, 30) });
  const { device } = await home().find(tarnelStrip());
  runInAction(() => {
    device.timeZone = 'Europe/Berlin';
    device.linkKind = 'remote';
  });
  const setClock = vi.fn().mockResolvedValue({ code: 0 });
  await setRemoteClock({ setClock }, device);
  const clock = { year: 24, month: 0, day: 1, weekday: 0, time: 2.5 * 3600 };
  expect(setClock).toHaveBeenCalledExactlyOnceWith(device.code, clock);
  expect([secondsOfDay(timeAt(device)), weekdayOf(timeAt(device))]).toEqual([2.5 * 3600, 0]);
  // Where it can be had without the cloud, the phone is there, too.
  runInAction(() => {
    device.linkKind = 'lan';
  });
  expect([secondsOfDay(timeAt(device)), weekdayOf(timeAt(device))]).toEqual([20.5 * 3600, 6]);
  // As browsers call a zone that they can't tell, and then don't know. The light can be opened all the same.
  runInAction(() => {
    Object.assign(device, { linkKind: 'remote', timeZone: 'Etc/Unknown' });
  });
  expect(secondsOfDay(timeAt(device))).toBe(20.5 * 3600);
});

it('a light at home lives through the hour that summer time skips where the phone is', async () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  const { device } = await home().find(tarnelStrip());
  // It is 2:30 in New York, an hour that Berlin's clocks skip on this very day. Reckoned as a
  // local date of the phone, it would become 3:30.
  vi.useFakeTimers({ now: Date.UTC(2024, 2, 31, 6, 30) });
  runInAction(() => {
    device.timeZone = 'America/New_York';
    device.linkKind = 'remote';
  });
  expect(secondsOfDay(timeAt(device))).toBe(2.5 * 3600);
});
