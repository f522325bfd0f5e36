import { runInAction } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { DeviceReservedException } from '../command/DeviceExceptions';
import { followOtherPhones, tellOtherPhones } from './newsOfPhones';
import { otherPhones } from './otherPhonesFixture';
import { home, soon } from './sessionFixture';

test('whoever has a light open reads it soon after another phone has changed it', async () => {
  const others = otherPhones();
  const { find } = home();
  const strip = tarnelStrip();
  const controller = await find(strip);
  followOtherPhones(others, (code) => (code === strip.code ? controller : undefined));
  const tell = tellOtherPhones(others);
  tell(strip);
  // The strip isn't connected yet, so the news must not cause any traffic.
  expect(strip.received).toEqual([]);

  await controller.connect({ isUnlocked: true });
  const port = strip.config.ports.get(1);
  // Changed in the strip itself, behind the controller's back: its record can follow only by
  // reading.
  if (port) port.isLightOn = !port.isLightOn;
  tell({ code: 'unknown' });
  tell(strip);
  await expect.poll(() => controller.device.isLightOn).toBe(port?.isLightOn);
});

test('of two taps a moment apart that both get lost, the later one comes again', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { find } = home();
  const strip = tarnelStrip();
  const hosts = [otherPhones(), otherPhones()] as const;
  const open = async (here: number) => {
    // Each phone listens on its own host but tells through that of the other one, so it doesn't
    // hear its own news.
    const { tellChanged } = hosts[1 - here] ?? expect.fail();
    const others = { ...hosts[here as 0 | 1], tellChanged };
    const controller = await find(strip, { events: { onChanged: tellOtherPhones(others) } });
    followOtherPhones(others, () => controller);
    await soon(controller.connect());
    return controller;
  };
  const [first, second] = [await open(0), await open(1)];
  await vi.advanceTimersByTimeAsync(1000);
  // Both taps happen while everything gets lost: the first at 0 ms, the second at 100 ms, and the
  // strip hears again from 110 ms on. If the phones didn't give way to each other, a repeat of one
  // could undo the other.
  strip.loses = () => true;
  void first.operations.turnOnOff(false);
  await vi.advanceTimersByTimeAsync(100);
  void second.operations.turnOnOff(false);
  await vi.advanceTimersByTimeAsync(10);
  strip.loses = () => false;
  await vi.advanceTimersByTimeAsync(1500);
  expect([strip.isOn, first.device.isLightOn, second.device.isLightOn]).toEqual(
    Array(3).fill(false),
  );
});

test('others hear of a change at once, and of those that follow in steps', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const others = otherPhones();
  const told = vi.fn();
  others.onChanged(told);
  const tell = tellOtherPhones(others);
  // The first call is passed on at once and the other four only mark the topic. After 200 ms they
  // come out as a single message. Nothing is marked after that, so the count stays at 2.
  for (let count = 0; count < 5; count += 1) tell({ code: 'shelf' });
  expect(told).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(1000);
  expect(told).toHaveBeenCalledTimes(2);
});

test('a light that gets its firmware from another phone is let go, and hears nothing', async () => {
  const others = otherPhones();
  const { find } = home();
  const strip = tarnelStrip();
  const controller = await find(strip);
  // The device looks at the same set that `followOtherPhones` watches, so one change both ends the
  // connection and bars a new one.
  controller.device.busyElsewhere = others.busy;
  followOtherPhones(others, () => controller);
  await controller.connect({ isUnlocked: true });
  runInAction(() => others.busy.add(strip.code));
  await expect.poll(() => controller.device.link).toBe('disconnected');
  // Counted after the disconnect, so that whatever was sent until then doesn't hide a command from
  // the refused attempt.
  const { length } = strip.received;
  await expect(controller.connect({ isUnlocked: true })).rejects.toThrow(DeviceReservedException);
  expect(strip.received).toHaveLength(length);
  runInAction(() => others.busy.clear());
  await controller.connect({ isUnlocked: true });
});
