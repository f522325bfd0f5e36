/*
 * Runs EffectsModel against virtual lights and checks where steps lead, which numbers effects bear
 * and how a loop starts and ends. Each test sets up a virtual port, opens it as a group over
 * Bluetooth, acts through the model and then looks at the port or the model. Results on the port
 * are polled, as they may arrive after the action's promise.
 */
import { expect, test } from 'vitest';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import { carLamp, sceneStrip, sennikLight, tarnelStrip } from '../../../virtual/controllers/models';
import { keyOf } from '../../device/families/effectsOf';
import { isSameEffect } from '../../device/records/LightsConfigData';
import type { TabContent } from '../frame/TabsModel';
import { openGroup } from '../groupFixture';
import { musicTab } from '../music/musicTab';
import { EffectsModel } from './EffectsModel';
import { effectsTab } from './effectsTab';

test('steps go round, and begin with what is shown while the light plays something else', async () => {
  const strip = sceneStrip();
  const port = firstPort(strip);
  Object.assign(port.lfx, { modeType: 'recScene', modeId: 9 });
  const { effects } = await openGroup([strip], { over: ['bluetooth'] });
  const { length } = effects.effects;
  const played = () => effects.effects.findIndex((effect) => isSameEffect(port.lfx, keyOf(effect)));
  // The scene isn't in the list, yet there is a place on display. The first step therefore plays
  // place 1 itself instead of moving on to 2.
  expect(effects.place).toBe(1);
  await effects.step(1);
  await expect.poll(played).toBe(0);
  // From place 1 back is place 0, which wraps to `((0 - 1 + length) % length) + 1`, the last
  // place.
  await effects.step(-1);
  await expect.poll(played).toBe(length - 1);
  await effects.step(1);
  await expect.poll(played).toBe(0);
});

test('steps through the effects of strips and cars end at the first and the last', async () => {
  for (const light of [tarnelStrip(), carLamp()]) {
    const { effects } = await openGroup([light], { over: ['bluetooth'] });
    const { length } = effects.effects;
    const ways = () => [effects.place, effects.canStep(-1), effects.canStep(1)];
    await effects.choose(1);
    // At place 1 a step back would need `effects[-1]`, which is undefined, so a list with ends
    // refuses it.
    expect(ways()).toEqual([1, false, true]);
    await effects.choose(length);
    // Already at the last effect, so this step must return without playing anything.
    await effects.step(1);
    expect(ways()).toEqual([length, true, false]);
  }
});

test('effects are numbered in their order, but for those that bear a number among favorites', async () => {
  const strip = sennikLight({ model: 23 });
  Object.assign(firstPort(strip).lfx, { modeType: 'regularW', modeId: 143 });
  const { tabs } = await openGroup([strip], { over: ['bluetooth'] });
  const numbersOn = (tab: TabContent) => {
    const effects = new EffectsModel(tabs, tab);
    return [1, 2].map((place) => effects.numberAt(place));
  };
  // Both tabs belong to the same light with the same favorites, so only the effects of the tab can
  // make the difference.
  expect(numbersOn(effectsTab)).toEqual([143, 144]);
  expect(numbersOn(musicTab)).toEqual([1, 2]);
});

test('white effects without a loop of their own begin that of the light, and end it where they were', async () => {
  const strip = sennikLight({ model: 23 });
  const port = firstPort(strip);
  Object.assign(port.lfx, { modeType: 'regularW', modeId: 145 });
  const { effects } = await openGroup([strip], { over: ['bluetooth'] });
  // Compares the port's loop mode and effect with the model's view in one go, so a poll passes
  // only once both agree.
  const shown = () => [port.lfxLoopMode, port.lfx.modeId, effects.isLooping, effects.list?.side];
  await effects.toggleLoop();
  // The list is on the white side, but a `loop` that a list names itself goes before the mode
  // derived from side and page.
  await expect.poll(shown).toEqual(['regular', 145, true, 'white']);
  await effects.toggleLoop();
  await expect.poll(shown).toEqual(['single', 145, false, 'white']);
});
