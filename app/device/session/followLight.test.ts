/*
 * Runs followLight against virtual controllers on a simulated phone and network, under a fake
 * clock. Most tests change the virtual light directly, as somebody else would, advance the clock,
 * and then look at what the app's record shows or what the light was asked. They cover the three
 * kinds of link and the moves from radio or cloud to the local network. Each test ends by aborting
 * the signal and awaiting the follower, which must then resolve and not reject.
 */
import { observable, runInAction, when } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { tarnelStrip, voskerMatrix } from '../../../virtual/controllers/models';
import { HEARTBEAT_ANSWER_MS } from '../link/transports/LanTransport';
import { runOnTarget } from './DeviceTarget';
import { followLight, PERIOD_MS } from './followLight';
import { home, soon } from './sessionFixture';

// Periods of 5 seconds pass at once this way, and nothing moves on until a test advances the
// clock.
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
  // Writes to the virtual strip itself, past the controller, so the app can learn of it only by
  // reading.
  const switchElsewhere = (isLightOn: boolean) => {
    for (const port of strip.config.ports.values()) port.isLightOn = isLightOn;
  };

  await vi.advanceTimersByTimeAsync(200);
  expect(device).toMatchObject({ link: 'ready', isLightOn: true });
  switchElsewhere(false);
  // The follower waits PERIOD_MS between reads; the extra 200 ms leave time for the answer.
  await vi.advanceTimersByTimeAsync(PERIOD_MS + 200);
  expect(device.isLightOn).toBe(false);

  // Losing 'lan' while connected over it makes keepOnNetwork ask the light whether it is alive.
  // This strip still answers, so the link stays.
  const missPolls = () => runInAction(() => device.reachable.delete('lan'));
  missPolls();
  await vi.advanceTimersByTimeAsync(3 * HEARTBEAT_ANSWER_MS);
  expect(device.link).toBe('ready');

  // The watcher reacts only when its condition turns true anew, so the light has to be heard again
  // before it can be missed a second time.
  house.see(device, strip);
  await house.lan.unplug(strip);
  missPolls();
  await vi.advanceTimersByTimeAsync(3 * HEARTBEAT_ANSWER_MS);
  expect(device.isOnline).toBe(false);
  // Changed while the light is away, so that the record can be right afterwards only through a new
  // read.
  switchElsewhere(true);
  await house.lan.plugIn(strip);
  house.see(device, strip);
  // Far less than a period: the read has to come from the light's return, not from the timer.
  await vi.advanceTimersByTimeAsync(200);
  expect(device).toMatchObject({ link: 'ready', isLightOn: true });

  ending.abort();
  await following;
  // Counted only after the follower has ended, so that a last read under way at the abort isn't
  // mistaken for a new one.
  const heard = strip.received.length;
  await vi.advanceTimersByTimeAsync(3 * PERIOD_MS);
  expect(strip.received.length).toBe(heard);
});

it('a light that plays to the sound of this phone is read, too, and other phones needn’t read it', async () => {
  const strip = tarnelStrip();
  const onChanged = vi.fn();
  const controller = await home().find(strip, { events: { onChanged } });
  const ending = new AbortController();
  const following = followLight(controller, ending.signal);
  await vi.advanceTimersByTimeAsync(200);
  // A frame every 40 ms makes about 130 in the 5200 ms below, so the regular read has to find its
  // way between them.
  const playing = setInterval(() => {
    runOnTarget({ kind: 'single', controller }, (device) => device.sendSpectrum([200, 100, 50]));
  }, 40);
  for (const port of strip.config.ports.values()) port.isLightOn = false;
  await vi.advanceTimersByTimeAsync(PERIOD_MS + 200);
  expect(strip.receivedOf('sendSpectrum').length).toBeGreaterThan(50);
  expect(controller.device.isLightOn).toBe(false);
  // Neither the frames nor the read may count as a change that others should hear of.
  expect(onChanged).not.toHaveBeenCalled();
  clearInterval(playing);
  ending.abort();
  await following;
});

it('asks a light how it is as soon as the phone has its host again', async () => {
  const { phone, find } = home();
  const controller = await find(tarnelStrip());
  // It has to be observable, since the follower sleeps in a MobX when that wakes only if something
  // it has read changes.
  const isCutOff = observable.box(false);
  const ending = new AbortController();
  const following = followLight(controller, ending.signal, () => isCutOff.get());
  await vi.advanceTimersByTimeAsync(200);

  const openUdp = vi.spyOn(phone, 'openUdp').mockRejectedValue(new Error('The host is gone'));
  runInAction(() => isCutOff.set(true));
  await controller.disconnect();
  await vi.advanceTimersByTimeAsync(500);
  // The sockets must work again before the flag falls, because the follower connects as soon as it
  // does. A failed try would cost a pause of PERIOD_MS, far beyond the 200 ms allowed here.
  openUdp.mockRestore();
  runInAction(() => isCutOff.set(false));
  await vi.advanceTimersByTimeAsync(200);
  expect(controller.device.link).toBe('ready');
  ending.abort();
  await following;
});

it('a light on the radio is asked, too: in between, and after what it has been told', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip, { over: ['bluetooth'] });
  // The follower connects by itself only over the local network. On the radio it reads a light
  // that is already connected, so the test has to connect it.
  await soon(controller.connect());
  const ending = new AbortController();
  const following = followLight(controller, ending.signal);
  // This is the strip's own object: what is written to it changes the light and not the app's
  // record.
  const { lfx: real } = strip.config.ports.get(1) ?? expect.fail();
  const shown = () => controller.device.config.ports.get(1)?.lfx.modeId;
  real.modeId = 9;
  await vi.advanceTimersByTimeAsync(PERIOD_MS + 200);
  expect(shown()).toBe(9);
  real.modeId = 12;
  await soon(controller.operations.setLfxSpeed(3));
  // Well short of a period, so effect 12 is seen thanks to the read that follows a command.
  await vi.advanceTimersByTimeAsync(1200);
  expect(shown()).toBe(12);

  // An answer that gets lost costs neither the link nor much time.
  strip.loses = () => true;
  await vi.advanceTimersByTimeAsync(PERIOD_MS);
  strip.loses = () => false;
  real.modeId = 9;
  // A failed read is followed by a pause of PERIOD_MS, and two periods leave room for that pause
  // and the next read.
  await vi.advanceTimersByTimeAsync(2 * PERIOD_MS);
  expect([controller.device.link, shown()]).toEqual(['ready', 9]);
  ending.abort();
  await following;
});

it('a light that the radio has had first goes over to the network, once nobody needs the radio', async () => {
  const { find, see } = home();
  const wall = voskerMatrix();
  const controller = await find(wall, { over: ['bluetooth', 'lan'] });
  const { device, operations } = controller;
  // With the network out of reach, connecting has to take the radio.
  runInAction(() => device.reachable.delete('lan'));
  await soon(controller.connect());
  const ending = new AbortController();
  const following = followLight(controller, ending.signal);
  const wasLost = vi.fn();
  // Watches the whole time, so that even a short gap during the move is noticed, which a check at
  // the end would miss.
  const stopWatching = when(() => device.link !== 'ready', wasLost);

  // Not awaited: the request stays open until the button is pressed, and while it does, the light
  // must not leave the radio.
  const code = operations.getVerificationCode();
  await vi.advanceTimersByTimeAsync(500);
  see(device, wall);
  await vi.advanceTimersByTimeAsync(500);
  expect(device.linkKind).toBe('bluetooth');
  wall.pressButton();
  await soon(code);
  // The first try to move comes at about 500 ms and leaves the light where it is. The next follows
  // 1000 ms later, when the button has been pressed, so one period is enough.
  await vi.advanceTimersByTimeAsync(PERIOD_MS);
  expect(device.linkKind).toBe('lan');
  expect(wasLost).not.toHaveBeenCalled();
  stopWatching();

  await soon(operations.turnOnOff(false));
  await vi.advanceTimersByTimeAsync(100);
  expect(wall.receivedOf('turnOnOff').at(-1)).toMatchObject({ over: 'lan' });
  ending.abort();
  await following;
});

it('who comes home with the page of a light open has the light without the cloud there', async () => {
  const { find, see } = home();
  const strip = tarnelStrip();
  const controller = await find(strip, { over: ['lan', 'remote'] });
  const { device, operations } = controller;
  runInAction(() => device.reachable.delete('lan'));
  await soon(controller.connect());
  const ending = new AbortController();
  const following = followLight(controller, ending.signal);
  // Neither condition for reading holds over the cloud, so the only question in these two periods
  // is the one from connecting.
  await vi.advanceTimersByTimeAsync(2 * PERIOD_MS);
  expect(strip.receivedOf('getCompositionData').length, 'The cloud isn’t asked all the time').toBe(
    1,
  );

  see(device, strip);
  await vi.advanceTimersByTimeAsync(500);
  await soon(operations.turnOnOff(false));
  expect(strip.received.at(-1)).toMatchObject({ command: 'turnOnOff', over: 'lan' });
  ending.abort();
  await following;
});

it('leaves a light alone that has just told how it is: somebody is about to change it', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  // Connecting reads the light, so the follower finds a fresh report and skips its first question.
  // The count rises to 2 only after a full period.
  await soon(controller.connect());
  const ending = new AbortController();
  const following = followLight(controller, ending.signal);
  const asked = () => strip.receivedOf('getCompositionData').length;
  await vi.advanceTimersByTimeAsync(200);
  expect(asked()).toBe(1);
  await vi.advanceTimersByTimeAsync(PERIOD_MS);
  expect(asked()).toBe(2);
  ending.abort();
  await following;
});
