import { expect, test, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { Emitter } from '../../base/Emitter';
import { followOtherPhones, tellOtherPhones } from './newsOfPhones';
import { home } from './sessionFixture';

test('whoever has a light open reads it soon after another phone has changed it', async () => {
  const news = new Emitter<string>();
  const others = { tellChanged: (code: string) => news.emit(code), onChanged: news.on.bind(news) };
  const told = vi.fn();
  news.on(told);
  const { find } = home();
  const strip = tarnelStrip();
  const controller = await find(strip);
  followOtherPhones(others, (code) => (code === strip.code ? controller : undefined));
  const tell = tellOtherPhones(others);
  tell(strip);
  await expect.poll(() => told.mock.calls).toHaveLength(1);
  expect(strip.received).toEqual([]);

  await controller.connect({ isUnlocked: true });
  const port = strip.config.ports.get(1);
  if (port) port.isLightOn = !port.isLightOn;
  for (let count = 0; count < 5; count += 1) tell(strip);
  tell({ code: 'unknown' });
  await expect.poll(() => controller.device.isLightOn).toBe(port?.isLightOn);
  expect(told.mock.calls.flat()).toEqual([strip.code, strip.code, 'unknown']);
});
