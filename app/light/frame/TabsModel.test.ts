/*
 * Checks on which tab a light's page opens, when it moves to another by itself, and what tapping
 * sends to the light. Virtual controllers play the lights: writing to their ports stands for
 * somebody else's remote control, while `light.change` goes the way of the app. The models get a
 * lifetime that ends with the test. Without `followUnseen`, a model stays on its tab once the
 * light has told its state.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { listenTo } from '../../../tests/listenTo';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import { carSet, quilletNode, tarnelStrip } from '../../../virtual/controllers/models';
import { carLightZones } from '../../device/families/carZones';
import { home, soon } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { effectsTab } from '../effects/effectsTab';
import { openGroup } from '../groupFixture';
import { lightOf } from '../lightOf';
import { setValue } from '../parameters/valueParameters';
import { solidTab } from '../solid/solidTab';
import { PartTabs } from './PartTabs';
import { TabsModel } from './TabsModel';

test('a page opens as the light is, even if told late, and then stays until the user leaves it', async () => {
  const strip = tarnelStrip();
  const { lfx } = strip.config.ports.get(1) ?? expect.fail();
  lfx.modeType = 'solidColor';
  const controller = await home().find(strip);
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  // Made before connecting, so the tab can't be settled yet by what the light tells: `chosen` is
  // filled in once the state is known.
  const model = new TabsModel(light, [effectsTab, solidTab], lifetime);

  await controller.connect();
  expect(model.tabs[model.selected]?.key).toBe('solid');
  lfx.modeType = 'regular';
  await controller.readConfiguration();
  expect(light.state.lfx.modeType).toBe('regular');
  // The new mode has arrived, but `chosen` is already 'solid' and nobody follows the light here.
  expect(model.tabs[model.selected]?.key).toBe('solid');
});

test('a page goes to where its light plays from, but never under a finger', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  const model = new TabsModel(light, [effectsTab, solidTab], lifetime);
  const page = { onTop: true };
  lifetime.add(model.followUnseen(() => page.onTop));
  const shown = () => model.tabs[model.selected]?.key;
  model.select(0);
  // The page is on top and the light connected, so the user sees this change and the tab must
  // stay.
  await light.change((device) => device.setLfxMode('solidColor', 1));
  expect(shown()).toBe('effects');

  page.onTop = false;
  await light.change((device) => device.setLfxMode('regular', 1));
  // Two changes, since the light already played a solid color: the page moves only for something
  // other than what it noted last.
  await light.change((device) => device.setLfxMode('solidColor', 1));
  expect(shown()).toBe('solid');

  page.onTop = true;
  await light.change((device) => device.setLfxMode('regular', 1));
  await controller.disconnect();
  await controller.connect();
  // Coming back isn't enough to move the page: the light played 'regular' both before and after,
  // so the tab stays although it doesn't show what is played.
  expect(shown()).toBe('solid');
  await light.change((device) => device.setLfxMode('solidColor', 1));
  await controller.disconnect();
  // Changed while the link is down: on return, the mode differs from the 'solidColor' noted last,
  // and that moves the page even while it is on top.
  for (const { lfx } of strip.config.ports.values()) lfx.modeType = 'regular';
  await controller.connect();
  expect(shown()).toBe('effects');
});

test('what somebody taps is sent, whatever the page remembers, but for what it has just read', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const strip = tarnelStrip();
  const controller = await home().find(strip, { over: ['bluetooth'] });
  await soon(controller.connect());
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  const model = new TabsModel(light, [effectsTab, solidTab], lifetime);
  const played = model.effectOn(effectsTab) ?? expect.fail();
  const { brightness } = light.state.lfx;
  const sent = listenTo(strip);
  // Both taps ask for what the light already has: the effect that it plays and the brightness that
  // it was just read with.
  const taps = [() => model.play(played), () => setValue(light, 'brightness', brightness)];
  for (const tap of taps) await soon(tap());
  expect(sent()).toEqual([]);

  // A remote control has changed it.
  Object.assign(firstPort(strip).lfx, { modeId: played.number + 1, brightness: 0.1 });
  for (const tap of taps) {
    // After three seconds, what was read is too old to rely on, so each tap goes out even if the
    // record shows the same value.
    await vi.advanceTimersByTimeAsync(3000);
    await soon(tap());
  }
  // Neither the next effect nor the brightness of 0.1 from the remote control is left.
  expect(firstPort(strip).lfx).toMatchObject({ modeId: played.number, brightness });
});

test('a light that has nothing of all this has a page without tabs', async () => {
  const controller = await home().find(quilletNode());
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  const model = new TabsModel(light, [effectsTab, solidTab], lifetime);
  // Following has to cope with an empty list: `selected` is then 0, not -1, and no tab stands
  // there.
  lifetime.add(model.followUnseen(() => true));
  expect(model.tabs).toEqual([]);
});

test('whoever goes from lamp to lamp sees what each of them plays', async () => {
  const car = carSet({ places: ['doorLF', 'chassis'] });
  for (const { name, config } of car.members.values()) {
    const modeType = name === 'chassis' ? 'solidColor' : 'regular';
    for (const { lfx } of config.ports.values()) lfx.modeType = modeType;
  }
  const controller = await home().find(car, { over: ['bluetooth'] });
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  // Each lamp gets a model of its own, but they share one place: the tab of the door would carry
  // over to the chassis if nothing moved it.
  const tabs = new PartTabs(lifetime);
  const tabOf = (zone: 'door' | 'chassis') => {
    const lamp = lightOf({ kind: 'single', controller }).part(carLightZones[zone]);
    const model = tabs.of(lamp, [effectsTab, solidTab]);
    // Stops following at once: what counts here is the move to the played tab that `followUnseen`
    // makes when it starts.
    model.followUnseen(() => true)();
    return model.tabs[model.selected]?.key;
  };
  // The door is asked for twice, as a tab left over from the chassis would show only on the way
  // back.
  expect([tabOf('door'), tabOf('chassis'), tabOf('door')]).toEqual(['effects', 'solid', 'effects']);
});

test('lights that go through their favorites go on when their tab is opened', async () => {
  const strips = [3, 9].map((modeId) => {
    const strip = tarnelStrip();
    Object.assign(firstPort(strip).lfx, { modeType: 'regular', modeId });
    firstPort(strip).lfxLoopMode = 'favorite';
    return strip;
  });
  const { tabs, light } = await openGroup(strips);
  tabs.select(1);
  // The strips are at effects 3 and 9, and playing one effect on both would end their loops.
  // `select` sends none, because the loop mode isn't 'single' and the lights play from this tab.
  tabs.select(0);
  // Serves as a marker, too: once both strips have the new speed, an effect sent by `select` would
  // have gone out before it, so the loop modes aren't checked too early.
  await light.change((device) => device.setLfxSpeed(4));
  await expect.poll(() => strips.map((strip) => firstPort(strip).lfx.speed)).toEqual([4, 4]);
  expect(strips.map((strip) => firstPort(strip).lfxLoopMode)).toEqual(['favorite', 'favorite']);
});
