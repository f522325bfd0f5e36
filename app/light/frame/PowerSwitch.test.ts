/*
 * Checks on virtual strips that a tap on the power switch outlives a lost link, and when it has to
 * be dropped instead. The tests put one strip or a group behind a PowerSwitch, tap while the link
 * is down or breaks it after the tap, and then connect again, which is what brings out a waiting
 * tap. They compare what the strip really does with what the switch shows.
 */
import { reaction } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { sceneStrip, tarnelStrip } from '../../../virtual/controllers/models';
import { DeviceGroup } from '../../device/session/DeviceGroup';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import type { Light } from '../Light';
import { lightOf } from '../lightOf';
import { PowerSwitch } from './PowerSwitch';

/** As on the page of a light. */
function powerOf(light: Light): PowerSwitch {
  // Ending the lifetime runs what the switch has added to it: its reactions stop, and the timer
  // that would forget the tap is cleared.
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  return new PowerSwitch(light, lifetime);
}

test.each(['lan', 'bluetooth'] as const)(
  'a light that was away over %s hears first that somebody has switched it on',
  async (way) => {
    const strip = tarnelStrip();
    // Off from the start, so that a lit strip at the end can only come from the tap.
    for (const port of strip.config.ports.values()) port.isLightOn = false;
    const controller = await home().find(strip, { over: [way] });
    await controller.connect();
    const light = lightOf({ kind: 'single', controller });
    const power = powerOf(light);

    await controller.disconnect();
    // Two taps while the light is away: `wanted` holds just the last one, so the strip must hear
    // on and not off.
    await power.switchTo(false);
    await power.switchTo(true);
    expect(power.isWaiting).toBe(true);
    // Leaves out what the first connection has sent.
    const before = strip.received.length;
    await controller.connect({ isUnlocked: true });
    expect(power.isWaiting).toBe(false);
    expect(light.isOn).toBe(true);
    await expect.poll(() => strip.isOn).toBe(true);
    const heard = strip.received.slice(before).map(({ command }) => command);
    const told = heard.filter((command) => /turn|Composition/.test(String(command)));
    // The pattern keeps switching commands and requests for the composition; the tap has to come
    // before the first such request.
    expect(told.slice(0, 2)).toEqual(['turnOnOff', 'getCompositionData']);
  },
);

test('a tap that went lost with the link comes when the light is back, and nobody is told otherwise', async () => {
  const strip = sceneStrip();
  const onMissed = vi.fn();
  const { find, radio } = home();
  const controller = await find(strip, { over: ['bluetooth'], events: { onMissed } });
  await controller.connect();
  const power = powerOf(lightOf({ kind: 'single', controller }));
  strip.loses = () => true;
  // Not awaited, because the link has to break while the command is still under way.
  void power.switchTo(false);
  await expect.poll(() => controller.changes.areWaiting).toBe(true);
  radio.peripheralOf(strip)?.breakLink();
  strip.loses = () => false;
  // The controller has given the command up by now; the switch still has `wanted` at false and
  // sends it again on connecting.
  await expect.poll(() => controller.changes.areWaiting).toBe(false);
  await controller.connect({ isUnlocked: true });
  await expect.poll(() => strip.isOn).toBe(false);
  expect(onMissed).not.toHaveBeenCalled();

  // Whatever else it has missed right after such a tap never comes.
  strip.loses = () => true;
  // Brightness doesn't go through the switch, so nobody sends it again and its loss has to be
  // reported.
  void controller.operations.setLightsBrightness(0.3);
  await expect.poll(() => controller.changes.areWaiting).toBe(true);
  radio.peripheralOf(strip)?.breakLink();
  // Exactly one call: the tap from before isn't reported late either.
  await expect.poll(() => onMissed.mock.calls.length).toBe(1);
});

test('who has switched a light off sees it so while its link breaks and comes back', async () => {
  const strip = tarnelStrip();
  const { find, radio } = home();
  const controller = await find(strip, { over: ['bluetooth'] });
  await controller.connect();
  const power = powerOf(lightOf({ kind: 'single', controller }));
  // The reaction notes changes but not the value at the start, so a light that flickered back to
  // on would leave more than one entry here.
  const seen: boolean[] = [];
  onTestFinished(
    reaction(
      () => power.isOn,
      (isOn) => void seen.push(isOn),
    ),
  );
  strip.loses = () => true;
  void power.switchTo(false);
  await expect.poll(() => controller.changes.areWaiting).toBe(true);
  radio.peripheralOf(strip)?.breakLink();
  // The record then shows the light as it was.
  await expect.poll(() => controller.device.isLightOn, { timeout: 5000 }).toBe(true);
  strip.loses = () => false;
  await controller.connect({ isUnlocked: true });
  await expect.poll(() => strip.isOn).toBe(false);
  // While the link is lost and `wanted` is false, `isOn` gives false whatever the record says.
  expect(seen).toEqual([false]);
  expect(power.isWaiting).toBe(false);
});

test.each(['there', 'away'])(
  'a phone that wakes after an hour leaves a light alone that was %s when somebody switched it',
  async (place) => {
    // Only the date is faked. The switch's own timers run in real time and don't fire within the
    // test, as on a phone that sleeps, so it is the comparison with `#end` that has to drop the
    // tap.
    vi.useFakeTimers({ toFake: ['Date'] });
    onTestFinished(() => void vi.useRealTimers());
    const strip = tarnelStrip();
    const controller = await home().find(strip);
    await controller.connect();
    const power = powerOf(lightOf({ kind: 'single', controller }));
    if (place === 'away') await controller.disconnect();
    await power.switchTo(false);
    for (const port of strip.config.ports.values()) port.isLightOn = true;
    // An hour is 3,600,000 ms, beyond both limits: 60,000 for a tap that waits and 5000 for one
    // that was sent to a connected light.
    vi.setSystemTime(Date.now() + 3_600_000);
    if (place === 'there') await controller.disconnect();
    await controller.connect({ isUnlocked: true });
    expect([strip.isOn, power.isOn, power.isWaiting]).toEqual([true, true, false]);
  },
);

test('a light that somebody else has switched since a tap stays so when its link breaks', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await controller.connect();
  const power = powerOf(lightOf({ kind: 'single', controller }));
  await power.switchTo(false);
  await controller.settle();
  for (const port of strip.config.ports.values()) port.isLightOn = true;
  // The record has to show the lit strip before the link breaks: then `isOn` differs from
  // `wanted`, `isOutdone` turns true and the tap is forgotten. It is younger than five seconds, so
  // time alone wouldn't drop it.
  await controller.settle();
  await controller.disconnect();
  await controller.connect({ isUnlocked: true });
  expect([strip.isOn, power.isOn]).toEqual([true, true]);
});

test('who has changed their mind meanwhile finds all lights of a group as they want them', async () => {
  const strips = [tarnelStrip(), tarnelStrip()];
  const house = home();
  const members = await Promise.all(strips.map((strip) => house.find(strip)));
  const [first = expect.fail(), second = expect.fail()] = members;
  const { model } = first.device;
  const group = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Room', model, members });
  const power = powerOf(lightOf({ kind: 'group', group }));
  await power.switchTo(false);
  await first.connect({ isUnlocked: true });
  // The second member is still away and has its turn from the first tap. It must hear on, which
  // works because `wanted` is read when that turn comes and not when it was registered.
  await power.switchTo(true);
  await second.connect({ isUnlocked: true });
  await expect.poll(() => strips.map(({ isOn }) => isOn)).toEqual([true, true]);
});
