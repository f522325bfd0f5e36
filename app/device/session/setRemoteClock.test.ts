import { afterEach, expect, it, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { home } from './sessionFixture';
import { setRemoteClock } from './setRemoteClock';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

it('a light far away is told the time once, and again when that failed or summer time begins', async () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  const { device } = await home().find(tarnelStrip());
  vi.useFakeTimers({ now: new Date(2024, 0, 1, 8, 30, 15) });
  const setClock = vi.fn().mockResolvedValueOnce({ code: -1, desc: 'away' });
  await expect(setRemoteClock({ setClock }, device)).rejects.toThrow('(-1, away)');
  setClock.mockResolvedValue({ code: 0 });
  await setRemoteClock({ setClock }, device);
  await setRemoteClock({ setClock }, device);
  const clock = { year: 24, month: 0, day: 1, weekday: 0, time: 30_615 };
  expect(setClock.mock.calls).toEqual([
    [device.code, clock],
    [device.code, clock],
  ]);

  vi.setSystemTime(new Date(2024, 3, 1, 8));
  await setRemoteClock({ setClock }, device);
  expect(setClock).toHaveBeenCalledTimes(3);
});
