import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { HEARTBEAT_ANSWER_MS } from '../link/transports/LanTransport';
import { followLight, PERIOD_MS } from './followLight';
import { home } from './sessionFixture';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it('shows a light as others leave it, notices when it has gone, and reads it when it is back', async () => {
  const house = home();
  const strip = tarnelStrip();
  const controller = await house.find(strip);
  const { device } = controller;
  const ending = new AbortController();
  const following = followLight(controller, ending.signal);
  const switchElsewhere = (isLightOn: boolean) => {
    for (const port of strip.config.ports.values()) port.isLightOn = isLightOn;
  };

  await vi.advanceTimersByTimeAsync(200);
  expect(device).toMatchObject({ link: 'ready', isLightOn: true });
  switchElsewhere(false);
  await vi.advanceTimersByTimeAsync(PERIOD_MS + 200);
  expect(device.isLightOn).toBe(false);

  const missPolls = () => runInAction(() => device.reachable.delete('lan'));
  missPolls();
  await vi.advanceTimersByTimeAsync(3 * HEARTBEAT_ANSWER_MS);
  expect(device.link).toBe('ready');

  house.see(device, strip);
  await house.lan.unplug(strip);
  missPolls();
  await vi.advanceTimersByTimeAsync(3 * HEARTBEAT_ANSWER_MS);
  expect(device.isOnline).toBe(false);
  switchElsewhere(true);
  await house.lan.plugIn(strip);
  house.see(device, strip);
  await vi.advanceTimersByTimeAsync(200);
  expect(device).toMatchObject({ link: 'ready', isLightOn: true });

  ending.abort();
  await following;
  const heard = strip.received.length;
  await vi.advanceTimersByTimeAsync(3 * PERIOD_MS);
  expect(strip.received.length).toBe(heard);
});
